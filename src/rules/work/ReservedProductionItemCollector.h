#pragma once

#include "rules/player/ScreenPosition.h"
#include "rules/work/ProductionItemCollector.h"

namespace Olvo {

class ReservedProductionItemCollector : public ProductionItemCollector {
public:
    ReservedProductionItemCollector(int decoId, int facilityId, Rec<UserData::FacilityData> facilityData)
        : ProductionItemCollector(facilityId, std::move(facilityData)), decoId(decoId) {}

    bool Add(int index, OptionalPosition screenPosition = {});  // false: there is no room
    std::vector<int> Complete();                                // the places taken, highest first

private:
    const int decoId;
    bool heldVisitorEvent = false;  // at the first take, as the bonus
    int visitorPointBonusPercent = 0;
    int visitorEventPoint = 0;
};

}  // namespace Olvo
