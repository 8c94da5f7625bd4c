#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/Event.h"
#include "rules/records/SyncRecords.h"
#include "rules/shop/IIAPWrapper.h"

namespace Olvo {

// What is sold for money: plain jewels, permanent packs and limited packs.
class JewelShopService {
public:
    struct JewelShopData {
        const Master::Jewel* jewel = nullptr;
        std::string price;                                  // as the store writes it
        bool isPending = false;                             // paid, and waiting to be completed
        bool isPermanentPurchased = false;                  // a one-time pack, bought since the login
        Rec<UserData::IAPLimitedShopData> limitedShopData;  // of a limited pack

        bool IsOneTime() const;
    };
    using Rows = std::vector<JewelShopData>;

    // The store of this device. The server, which plays the same rules, has none.
    static inline Hook<IIAPWrapper*()> FindStore{"JewelShopService::FindStore"};

    static inline Event<bool> IsEnableChanged;
    static inline Event<const Rows&> OnPermanentLimitedPackLoaded;  // all packs, after the limited ones have changed

    static void Init(bool enable, IIAPWrapper* iapWrapper);
    static bool IsEnabled();  // the server's switch
    static void SetSyncData(bool enable);
    static void SetSyncData(const UserData::SyncLatestIdData& syncData);

    // One-time products first; then limited packs, permanent packs, jewels. Later, when a new pack has begun.
    static void RequestGetSortedAllShops(std::function<void(const Rows&)> callback);
    static void RequestGetPermanentLimitedPackShopsIfNeeds();

    // A cap that refuses tells the player.
    static bool CanPurchase(const JewelShopData& data);
    static bool CanPurchase(const UserData::IAPLimitedShopData& limitedShopData);

    static bool InitiatePurchaseJewel(const JewelShopData& data, OptionalPosition screenPosition,
                                      std::function<void()> onSucceeded);
    static std::unique_ptr<IReceiptSender> OnProcessPurchase(const Master::Jewel& jewel,
                                                             const Rec<UserData::IAPLimitedShopData>& limitedShopData,
                                                             OptionalPosition screenPosition, PurchaseCaller caller);
};

}  // namespace Olvo
