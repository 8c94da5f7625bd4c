#pragma once

#include <memory>
#include <vector>

#include "base/Event.h"
#include "rules/records/SyncRecords.h"
#include "rules/shop/ShopService.h"

namespace Olvo {

// The offers of the day. The next day's are sent ahead, so the shelves are full again without a wait.
class DailyShopListService {
public:
    class DailyShopService final : public ShopService<Net::Api::ShopDailyBuyApi> {
    public:
        DailyShopService(Rec<UserData::DailyShopItem> item, int slotUnlockLv);

        int GetId() const { return item->id; }
        int GetSlotUnlockLv() const { return slotUnlockLv; }
        bool IsSlotLocked() const;
        bool IsPickup() const { return item->pickup; }
        bool IsPurchased() const override { return item->purchasedAt != 0; }
        bool HasEnded(int64_t now) const override { return endTime > 0 && now > endTime; }

    private:
        void MarkPurchased(int64_t purchasedAt) override;
        Net::Api::ShopDailyBuyApi CreateRequest() const override;

        Rec<UserData::DailyShopItem> item;
        int slotUnlockLv;
        int64_t endTime = GetEndTime();  // of its own day
    };

    static inline Event<> OnLoaded;

    static void SetEntity(Rec<UserData::DailyShopList> entity);
    static int64_t GetEndTime();  // 0: there is no list

    // In the order of the slots, up to the first locked one. Turns to the next day when this one is over.
    static std::vector<std::shared_ptr<DailyShopService>> GetDailyShopServices();

    static void RequestGet();
    static void RequestGetIfNeeds();  // the day has turned, and the server was not asked since
    static void SetSyncData(const UserData::SyncLatestIdData& dailyShopData);
};

}  // namespace Olvo
