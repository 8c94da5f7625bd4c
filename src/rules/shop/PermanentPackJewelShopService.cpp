/*
 * Books a pack's jewels, coins and hammers on the device and prepares the sender for its receipt.
 * It also keeps two sets of product ids: those the server's record names as purchased, and the
 * one-time packs accepted since that record came. A new record replaces the first set and empties
 * the second.
 */
#include "rules/shop/PermanentPackJewelShopService.h"

#include <set>

#include "rules/Services.h"
#include "rules/api/PurchaseMessages.h"
#include "rules/master/MasterRecords.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/player/WarehouseService.h"
#include "rules/records/UserDocuments.h"
#include "rules/shop/ReceiptSender.h"

namespace Olvo {

namespace {

using PermanentReceiptSender =
    ReceiptSender<Net::Api::IAPPermanentIOSApi, Net::Api::IAPPermanentAndroidApi, Net::Api::IAPPermanentDebugApi>;

struct PermanentPackState {
    std::set<std::string> purchasedProductIds, recentPurchasedProductIds;
};
ServiceState<PermanentPackState> permanentPackState;

Receives<UserData::UserData2> receivePermanentPacks(UserData2Place::PERMANENT_PACKS, [](UserData::UserData2& data) {
    PermanentPackJewelShopService::SetEntity(*data.iapPermanentPackData);
});

}  // namespace

// Recent ids are cleared because the new record takes over; IsRecentPurchased then answers false
// for them.
void PermanentPackJewelShopService::SetEntity(const UserData::IAPPermanentPackData& entity) {
    permanentPackState->purchasedProductIds = {entity.purchasedProductIds.begin(), entity.purchasedProductIds.end()};
    permanentPackState->recentPurchasedProductIds.clear();
}

bool PermanentPackJewelShopService::IsPurchased(const std::string& productId) {
    return permanentPackState->purchasedProductIds.contains(productId);
}

bool PermanentPackJewelShopService::IsRecentPurchased(const std::string& productId) {
    return permanentPackState->recentPurchasedProductIds.contains(productId);
}

std::unique_ptr<IReceiptSender> PermanentPackJewelShopService::ProcessPurchase(const Master::Jewel& jewel,
                                                                               OptionalPosition screenPosition,
                                                                               PurchaseCaller caller) {
    CoreDataService::PurchaseJewel(jewel, screenPosition);
    if (jewel.coin > 0) CoreDataService::AddCoin(jewel.coin, screenPosition);
    std::vector<int> items;
    // An expansion item id of 0 means there is none, and then the pack's hammers are not added.
    if (const int hammer = WarehouseService::GetExpansionItemId(); hammer != 0 && jewel.hammer > 0) {
        ItemListService::AddItemWithoutCheck(hammer, jewel.hammer, screenPosition);
        // Only an item that was added is listed for the status: a pack with 3 hammers lists one
        // id, a pack of jewels and coins alone gives an empty list.
        items.push_back(hammer);
    }

    auto sender = std::make_unique<PermanentReceiptSender>(jewel.productId, caller);
    sender->updatedStatus = UpdatedStatus::CreateItems(items);
    if (jewel.onetime)
        sender->onAccepted = [productId = jewel.productId](const auto&) {
            permanentPackState->recentPurchasedProductIds.insert(productId);
        };
    return sender;
}

}  // namespace Olvo
