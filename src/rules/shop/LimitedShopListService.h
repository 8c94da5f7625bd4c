#pragma once

#include <memory>
#include <vector>

#include "base/Event.h"
#include "rules/records/SyncRecords.h"
#include "rules/shop/LimitedShopService.h"

namespace Olvo {

// The offers that are there for a while, loot boxes among them, and whether the player has seen them.
class LimitedShopListService {
public:
    // The new-mark of one tab.
    class NewShopHandler {
    public:
        Event<bool> OnNewArrivalChanged;

        NewShopHandler(bool UserData::LimitedShopList::*seen, int checkType) : seen(seen), checkType(checkType) {}
        bool HasNewArrival() const;
        void SetHasNewArrival(bool hasNew);
        void CheckIfNotSeen();  // the player looks at it: tells the server once

    private:
        bool UserData::LimitedShopList::*seen;
        int checkType;
    };
    static NewShopHandler newShopHandler, newLootboxHandler;

    static inline Event<bool> OnNewArrivalChanged;
    static inline Event<> OnDataUpdated;

    // Plays the opening, which grants what was drawn.
    static inline Hook<void(const UserData::LootBoxItem& drawn, int64_t purchasedAt)> OnLootBoxReceived{
        "LimitedShopListService::OnLootBoxReceived"};

    static void SetEntity(Rec<UserData::LimitedShopList> entity);
    static bool HasNewArrival();  // in one of the tabs, or the next offers have begun

    // The newest first. What has ended is dropped.
    static std::vector<std::shared_ptr<LimitedShopService>> GetLimitedShopServices();
    static std::vector<std::shared_ptr<LootBoxLimitedShopService>> GetLootBoxLimitedShopServices();

    static void Update(int64_t now);
    static void RequestGet();
    static void RequestGetIfNeeds();  // the next offers have begun
    static void SetSyncData(const UserData::SyncLatestIdData& syncData);
};

}  // namespace Olvo
