#pragma once

#include <string>

#include "rules/shop/IIAPWrapper.h"

namespace Olvo {

// Packs of jewels, coins and hammers for money; some are sold once.
class PermanentPackJewelShopService {
public:
    static void SetEntity(const UserData::IAPPermanentPackData& entity);
    static bool IsPurchased(const std::string& productId);        // before this login
    static bool IsRecentPurchased(const std::string& productId);  // since

    static std::unique_ptr<IReceiptSender> ProcessPurchase(const Master::Jewel& jewel, OptionalPosition screenPosition,
                                                           PurchaseCaller caller);
};

}  // namespace Olvo
