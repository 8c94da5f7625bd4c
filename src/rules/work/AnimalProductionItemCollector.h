#pragma once

#include "rules/player/ScreenPosition.h"
#include "rules/work/ProductionItemCollector.h"

namespace Olvo {

class AnimalProductionItemCollector : public ProductionItemCollector {
public:
    AnimalProductionItemCollector(int facilityId, Rec<UserData::FacilityData> facilityData)
        : ProductionItemCollector(facilityId, std::move(facilityData)) {}

    bool Add(int index, OptionalPosition screenPosition = {});  // false: there is no room
    std::vector<int> Complete();                                // the places taken, highest first

private:
    std::vector<int> itemIds;  // one for each unit gained
};

}  // namespace Olvo
