/*
 * Declares the purchase step for plain jewels; the caller owns the returned sender and passes the
 * receipt to it.
 */
#pragma once

#include "rules/shop/IIAPWrapper.h"

namespace Olvo {

// Plain jewels for money.
class PermanentJewelShopService {
public:
    static std::unique_ptr<IReceiptSender> ProcessPurchase(const Master::Jewel& jewel, OptionalPosition screenPosition,
                                                           PurchaseCaller caller);
};

}  // namespace Olvo
