#pragma once

#include <functional>

#include "rules/work/AnimalProductionItemCollector.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

// Animal huts: a row of slots that work side by side.
class AnimalProductionService {
public:
    using OnStarted = std::function<void(const Rec<UserData::FacilitySlotData>& slot)>;

    static FacilityService::ProductionData GetData(int facilityId);

    // Feeds an empty slot. False: the player is asked first whether to pay what is missing in jewels.
    static bool Start(int facilityId, int itemId, int index, OnStarted onExecuted = nullptr);
    static bool Shorten(int facilityId, int index);                                   // for jewels
    static bool AddSlot(int facilityId, std::function<void()> onExecuted = nullptr);  // for coins
    static AnimalProductionItemCollector CreateItemCollector(int facilityId);
    static void TutorialCreateStart(int facilityId, float seconds);
};

}  // namespace Olvo
