#pragma once

#include <functional>

#include "rules/work/FacilityService.h"
#include "rules/work/ProductionTime.h"
#include "rules/work/ReservedProductionItemCollector.h"

namespace Olvo {

// Factories: one order works, the others wait behind it.
class ReservedProductionService {
public:
    using OnStarted = std::function<void(const Rec<UserData::FacilitySlotData>& slot)>;

    static FacilityService::ProductionData GetData(int facilityId);  // orders by their turn, then empty places
    static ProductionTime GetProductionTime(const Master::Item& item, int64_t now);

    // Orders an item. False: the player is asked first whether to pay what is missing in jewels, or no place is free.
    static bool Start(int facilityId, int itemId, OnStarted onExecuted = nullptr);
    static bool Shorten(int facilityId);                                                // the running order, for jewels
    static bool AddSlot(int facilityId, std::function<void()> onApiSuccess = nullptr);  // for jewels
    static ReservedProductionItemCollector CreateItemCollector(int decoId, int facilityId);

    // The order of a queue: by start, empty places last.
    static bool ComesBefore(const Rec<UserData::FacilitySlotData>& a, const Rec<UserData::FacilitySlotData>& b);
};

}  // namespace Olvo
