/*
 * Keeps the item counts and reports their changes. UseItems and AddItemWithoutCheck both go
 * through UpdateItemNum and then raise OnItemCountsChanged, while UpdateData replaces the counts
 * without raising it.
 */
#include "rules/production/ItemListService.h"

#include "rules/Services.h"
#include "rules/userdata/UserDocuments.h"
#include "rules/userdata/UserGameDataService.h"

namespace Olvo {

namespace {

struct State {
    CountDictinaryHelper items;
};
ServiceState<State> state;

Receives<UserData::UserData1> receive(UserData1Place::ITEMS, [](UserData::UserData1& data) {
    state->items = CountDictinaryHelper({data.itemList, &data.itemList->items}, "item_internal_upper_limit");
});

ItemListService::ItemCountChangedData UpdateItemNum(int itemId, int count) {
    const int applied = state->items.UpdateIdCount(itemId, count);
    // The count is read after the update. With 98 held under a limit of 100, adding 5 gives
    // newCount 100 and diff 2.
    return {itemId, state->items.Count(itemId), applied};
}

}  // namespace

int ItemListService::CountItem(int itemId) { return state->items.Count(itemId); }

void ItemListService::UseItems(const std::vector<ItemCount>& itemCounts) {
    std::vector<ItemCountChangedData> changes;
    for (const ItemCount& item : itemCounts) changes.push_back(UpdateItemNum(item.itemId, -item.count));
    // Raised once after the last update, so listeners find all counts of the list already changed.
    OnItemCountsChanged.Raise(changes, {});
}

void ItemListService::AddItemWithoutCheck(int itemId, int num, OptionalPosition screenPosition) {
    const ItemCountChangedData change = UpdateItemNum(itemId, num);
    // When nothing fits, diff is 0 and listeners hear nothing.
    if (change.diff > 0) OnItemCountsChanged.Raise({change}, screenPosition);
}

// The record of the login stays the one that changes.
void ItemListService::UpdateData(const Map<int32_t>& items) { state->items.GetDic() = items; }

}  // namespace Olvo
