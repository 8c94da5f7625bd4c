#pragma once

#include <set>
#include <vector>

#include "rules/records/FarmRecords.h"

namespace Olvo {

// Products that the player drags out of a showcase in one gesture. The showcase changes only when the gesture ends.
class ProductionItemCollector {
public:
    const Rec<UserData::FacilityData>& GetFacilityData() const { return facilityData; }
    std::vector<int> CurrentTakeIndexList() const { return {indexes.begin(), indexes.end()}; }

protected:
    ProductionItemCollector(int facilityId, Rec<UserData::FacilityData> facilityData)
        : facilityId(facilityId), facilityData(std::move(facilityData)) {}

    // The item in that place; 0 when there is none, or it was taken already.
    int GetItemId(int index) const {
        if (index < 0 || index >= int(facilityData->showcases.size()) || indexes.count(index)) return 0;
        return facilityData->showcases[index];
    }

    // Returns the places of what is gone now, highest first.
    std::vector<int> RemoveTaken() {
        const std::vector<int> taken(indexes.rbegin(), indexes.rend());
        for (const int index : taken) facilityData->showcases.erase(facilityData->showcases.begin() + index);
        indexes.clear();
        return taken;
    }

    const int facilityId;
    const Rec<UserData::FacilityData> facilityData;
    std::set<int> indexes;
    int64_t startedAt = 0;  // boosts are judged at the first take
};

}  // namespace Olvo
