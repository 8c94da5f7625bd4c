/*
 * Turns held items into coins or, for the special item type, into coupons. The constructor settles
 * price and currency once, and a couponItemId above 0 then tells SellItem which way to pay. A sale
 * changes the local holdings first, then batches the action for the server and advances the
 * quests.
 */
#include "rules/player/SellItemService.h"

#include <algorithm>

#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"

namespace Olvo {

SellItemService::SellItemService(const Master::Item& item) : item(item), price(item.orderCoin) {
    if (item.type != Master::ItemManager::SPECIAL_ITEM_TYPE) return;
    couponItemId = MasterDataManager::Setting.GetIntValue("train_coupon_item_id");
    price = MasterDataManager::Setting.GetIntValue("special_item_coupon");
}

int SellItemService::GetItemId() const { return item.id; }

// Multiplied in 64 bits and capped at INT32_MAX: 3 items at a price of 20 give 60, while a product
// too large for int gives the cap.
int SellItemService::ConvertToExchangeItemNum(int sellItemNum) const {
    return int(std::min<int64_t>(int64_t(sellItemNum) * price, INT32_MAX));
}

bool SellItemService::SellItem(int sellItemNum, OptionalPosition screenPosition) const {
    if (sellItemNum <= 0 || sellItemNum > ItemListService::CountItem(item.id)) return false;
    const int exchanged = ConvertToExchangeItemNum(sellItemNum);
    std::vector<int> touched{item.id};
    if (couponItemId > 0) {
        // Coupons are added before the sold items are taken, so a refusal leaves the holdings as
        // they were.
        if (!ItemListService::AddItem(couponItemId, exchanged, screenPosition)) return false;
        touched.push_back(couponItemId);
    } else {
        CoreDataService::AddCoin(exchanged, screenPosition);
    }
    ItemListService::UseItems({{item.id, sellItemNum}});

    Net::Api::ItemSellAction action;
    action.soldItems[item.id] = sellItemNum;
    action.updatedStatusRaw = UpdatedStatus::CreateItems(touched);
    ApiHandler::BatchUpdate(action);
    AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::SELL_ITEM);
    return true;
}

}  // namespace Olvo
