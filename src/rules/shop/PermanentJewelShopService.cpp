/*
 * Books a plain jewel purchase on the device and returns the sender that will carry its receipt to
 * the server.
 */
#include "rules/shop/PermanentJewelShopService.h"

#include "rules/api/PurchaseMessages.h"
#include "rules/master/MasterRecords.h"
#include "rules/player/CoreDataService.h"
#include "rules/shop/ReceiptSender.h"

namespace Olvo {

using JewelReceiptSender =
    ReceiptSender<Net::Api::IAPJewelIOSApi, Net::Api::IAPJewelAndroidApi, Net::Api::IAPJewelDebugApi>;

std::unique_ptr<IReceiptSender> PermanentJewelShopService::ProcessPurchase(const Master::Jewel& jewel,
                                                                           OptionalPosition screenPosition,
                                                                           PurchaseCaller caller) {
    CoreDataService::PurchaseJewel(jewel, screenPosition);
    // No updatedStatus or onAccepted is set: the jewels add no items to report, and nothing is
    // remembered once the receipt is accepted.
    return std::make_unique<JewelReceiptSender>(jewel.productId, caller);
}

}  // namespace Olvo
