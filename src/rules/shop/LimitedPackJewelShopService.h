#pragma once

#include <functional>
#include <vector>

#include "base/Event.h"
#include "rules/records/SyncRecords.h"
#include "rules/shop/IIAPWrapper.h"

namespace Olvo {

// Packs for money that the server offers for a while.
class LimitedPackJewelShopService {
public:
    struct Pack {
        const Master::Jewel* jewel;
        Rec<UserData::IAPLimitedShopData> limitedShopData;
    };
    using Packs = std::vector<Pack>;
    using OnPacks = std::function<void(const Packs&)>;

    static inline Event<bool> OnNewArrivalChanged;
    static inline Event<int> OnRetrySucceeded;  // the pack with this id lies in the present box

    static void SetEntity(Rec<UserData::IAPLimitedShopListData> entity);

    static bool HasNewArrival();
    static void CheckIfNotSeen();  // the player looks at them: tells the server once
    static void Update(int64_t now);

    static Packs GetShopList();                       // what has ended is dropped
    static bool RequestGetIfNeeds(OnPacks callback);  // false: the next pack has not begun, and nothing is called
    static void RequestGet(int64_t now, OnPacks callback);
    static void SetSyncData(const UserData::SyncLatestIdData& syncData, OnPacks callback);

    // A retry grants nothing here: only the server knows which pack it was.
    static std::unique_ptr<IReceiptSender> ProcessPurchase(const Master::Jewel& jewel,
                                                           const Rec<UserData::IAPLimitedShopData>& limitedShopData,
                                                           OptionalPosition screenPosition, PurchaseCaller caller);
    static void SucceededRetry(int shopId);
};

}  // namespace Olvo
