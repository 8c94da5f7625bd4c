/*
 * Keeps the item counts in the login's own record and announces changes to them. Two limits apply:
 * the cap shown to the player, which CanAddItem and AddItemWithTrancation use, and a general
 * internal one inside the helper, which holds where no cap is passed. Adding and using go through
 * UpdateItemNum, so events carry the change as applied.
 */
#include "rules/player/ItemListService.h"

#include "rules/Services.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/player/WarehouseService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct ItemListState {
    CountDictinaryHelper items;
};
ServiceState<ItemListState> itemListState;

Receives<UserData::UserData1> receiveItemList(UserData1Place::ITEMS, [](UserData::UserData1& data) {
    // The pointer shares ownership of the item list record but points at its table, so the table
    // lives as long as the helper and changes land in the record.
    itemListState->items = CountDictinaryHelper({data.itemList, &data.itemList->items}, "item_internal_upper_limit");
});

// An itemLimit of 0 leaves just the internal limit. The count is read after the update, so it is
// the new total.
ItemListService::ItemCountChangedData UpdateItemNum(int itemId, int count, int itemLimit = 0) {
    const int applied = itemListState->items.UpdateIdCount(itemId, count, itemLimit);
    return {itemId, itemListState->items.Count(itemId), applied};
}

UpdatedStatus::Tells tellItems(UpdatedStatus::Number::ITEM, ItemListService::CountItem);

}  // namespace

int ItemListService::CountItem(int itemId) { return itemListState->items.Count(itemId); }

int ItemListService::GetUpperLimitValue(int itemId) {
    const auto& setting = MasterDataManager::Setting;
    if (itemId == KnownItems::FISH_POINT) return setting.GetIntValue("nikakudori_fish_point_upper_limit");
    if (itemId == setting.GetIntValue("train_coupon_item_id")) return setting.GetIntValue("coupon_upper_limit");
    return setting.GetIntValue("boost_item_upper_limit");
}

// Warehouse items are judged by their number alone, since they share one room; for others the id
// picks the cap. A refusal may notify the player, so this is no silent query.
bool ItemListService::CanAddItem(int itemId, int num, bool fromShop) {
    if (MasterDataManager::Item.IsWarehouseItem(itemId)) return WarehouseService::CanAddItems(num);
    // Summed in 64 bits, so a huge num cannot overflow and pass the test.
    if (int64_t(CountItem(itemId)) + num <= GetUpperLimitValue(itemId)) return true;
    UiHandler::OnExceededLimit(PresentType::ITEM, itemId,
                               fromShop ? UiHandler::AddType::SHOP : UiHandler::AddType::RECEIVE);
    return false;
}

bool ItemListService::AddItem(int itemId, int num, OptionalPosition screenPosition, bool fromShop) {
    if (!CanAddItem(itemId, num, fromShop)) return false;
    AddItemWithoutCheck(itemId, num, screenPosition);
    return true;
}

// With a cap of 100 and 95 held, adding 10 returns 5 and the event reports 5. When nothing fits it
// returns 0 and raises no event.
int ItemListService::AddItemWithTrancation(int itemId, int num, OptionalPosition screenPosition) {
    const ItemCountChangedData change = UpdateItemNum(itemId, num, GetUpperLimitValue(itemId));
    if (change.diff > 0) OnItemCountsChanged.Raise({change}, screenPosition);
    return change.diff;
}

bool ItemListService::CanPurchaseItem(int itemId, int count) {
    // Tests the internal limit, not the cap of GetUpperLimitValue.
    if (itemListState->items.CanPurchase(itemId, count)) return true;
    UiHandler::OnExceededLimit(PresentType::ITEM, itemId, UiHandler::AddType::JEWEL_SHOP);
    return false;
}

std::string ItemListService::ConvertLimitedCount(int itemId, int count) {
    if (MasterDataManager::Item.IsWarehouseItem(itemId)) return std::to_string(count);
    const int cap = GetUpperLimitValue(itemId);
    // A count equal to the cap is shown without the plus.
    return cap < count ? std::to_string(cap) + "+" : std::to_string(count);
}

void ItemListService::UseItems(const std::vector<ItemCount>& itemCounts) {
    std::vector<ItemCountChangedData> changes;
    for (const ItemCount& item : itemCounts) changes.push_back(UpdateItemNum(item.itemId, -item.count));
    // Raised once after all the losses, so listeners find every count already lowered. An id
    // listed twice gives two entries: from 10 held, using 3 and then 4 reports 7 and then 3.
    OnItemCountsChanged.Raise(changes, {});
}

void ItemListService::AddItemWithoutCheck(int itemId, int num, OptionalPosition screenPosition) {
    const ItemCountChangedData change = UpdateItemNum(itemId, num);
    if (change.diff > 0) OnItemCountsChanged.Raise({change}, screenPosition);
}

// The record of the login stays the one that changes.
void ItemListService::UpdateData(const Map<int32_t>& items) { itemListState->items.Replace(items); }

}  // namespace Olvo
