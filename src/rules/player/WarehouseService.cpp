/*
 * Answers how full the warehouse is and carries out its expansion. Counts are taken afresh from
 * ItemListService, while the capacity is cached here and derived from the warehouse id in the core
 * record. An expansion is paid through UiHandler, then sent to the server, and only the reply
 * moves the id and the capacity.
 */
#include "rules/player/WarehouseService.h"

#include <algorithm>

#include "base/Log.h"
#include "rules/Services.h"
#include "rules/api/FarmMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct WarehouseState {
    // Follows warehouseId, so whatever changes that id has to refresh this as well.
    int itemCapacity = 0;
};
ServiceState<WarehouseState> warehouseState;

Receives<UserData::UserData1> receiveWarehouse(UserData1Place::WAREHOUSE, [](UserData::UserData1& data) {
    warehouseState->itemCapacity = MasterDataManager::Warehouse.GetCapacity(data.coreData->warehouseId);
});

}  // namespace

int WarehouseService::GetWarehouseId() { return CoreDataService::GetEntity()->warehouseId; }
int WarehouseService::GetItemCapacity() { return warehouseState->itemCapacity; }

int WarehouseService::GetExpansionItemId() {
    return MasterDataManager::Setting.GetIntValue("warehouse_expansion_item_id");
}

// Adds up the pieces, not the kinds: 3 of one item and 4 of another count as 7.
int WarehouseService::CountAllItems() {
    int count = 0;
    for (const int itemId : MasterDataManager::Item.WarehouseItemIds()) count += ItemListService::CountItem(itemId);
    return count;
}

bool WarehouseService::CanAddItems(int num) {
    // Filling up exactly is allowed: with 95 held and a capacity of 100, 5 more fit and 6 do not.
    // The sum is made in 64 bits so that a large num cannot overflow.
    if (int64_t(CountAllItems()) + num <= GetItemCapacity()) return true;
    // A refusal also calls OnFullItem, so this is not a silent query.
    OnFullItem();
    return false;
}

std::vector<std::pair<const Master::Item*, int>> WarehouseService::GetSortedItems() {
    std::vector<std::pair<const Master::Item*, int>> items;
    for (const Master::Item* item : MasterDataManager::Item.GetValues()) {
        // Items kept outside the warehouse count as 0 here and so drop out of the list together
        // with those not held.
        const int count = MasterDataManager::Item.IsWarehouseItem(item->id) ? ItemListService::CountItem(item->id) : 0;
        if (count != 0) items.emplace_back(item, count);
    }
    // Stable, so items with the same sort value keep the order of the master data.
    std::stable_sort(items.begin(), items.end(),
                     [](const auto& a, const auto& b) { return a.first->sort < b.first->sort; });
    return items;
}

bool WarehouseService::CanExpand() { return GetWarehouseId() < MasterDataManager::Warehouse.GetMaxId(); }

const Master::Warehouse* WarehouseService::GetNextWarehouse() {
    // The next stage is looked up as the current id plus one. At the highest id the result is
    // null, and callers have to check for it.
    return CanExpand() ? MasterDataManager::Warehouse.FindById(GetWarehouseId() + 1) : nullptr;
}

bool WarehouseService::IsReadyToExpand() {
    const Master::Warehouse* next = GetNextWarehouse();
    return next && ItemListService::CountItem(GetExpansionItemId()) >= next->requiredItemNum;
}

// Neither callback is called when there is no next stage, nor when the player declines to pay.
void WarehouseService::ExpandCapacity(std::function<void()> onOk, std::function<void()> onApiExecuted) {
    const Master::Warehouse* next = GetNextWarehouse();
    if (!next) return;
    const UiHandler::AllItemCounts price{0, {{GetExpansionItemId(), next->requiredItemNum}}};
    UiHandler::ExecuteUseItemAction(price, UiHandler::ItemUseType::EXPAND_STORAGE, [=] {
        Net::Api::WarehouseExpandApi api;
        // Runs after the payment, so the status is created from the item count that is left.
        api.updatedStatusRaw = UpdatedStatus::CreateItems({GetExpansionItemId()});
        ApiHandler::SendQueue(
            api,
            [=](const Rec<Net::Api::WarehouseExpandApiResponse>& reply) {
                // The stage comes from the reply and not from next. An empty reply or an unknown
                // level leaves id and capacity alone.
                const Master::Warehouse* reached =
                    reply.IsNull() ? nullptr : MasterDataManager::Warehouse.FindById(reply->expandedWarehouseLevel);
                if (reached) {
                    CoreDataService::GetEntity()->warehouseId = reached->id;
                    warehouseState->itemCapacity = MasterDataManager::Warehouse.GetCapacity(reached->id);
                    Log::Plain("Succeeded expand capacity. id: ", reached->id, " new capacity: ", GetItemCapacity());
                    // Raised after both values are set, so listeners that ask back get the new
                    // capacity.
                    OnCapacityChanged.Raise(warehouseState->itemCapacity);
                }
                // Called for every reply that arrives here, even when no stage was reached.
                if (onApiExecuted) onApiExecuted();
                if (reached) AttributionManager::SendExpandStoragEvent(warehouseState->itemCapacity);
            },
            Blocker::SHOWN);
        // Follows the queuing of the request, not its success; onApiExecuted is the one tied to
        // the reply.
        if (onOk) onOk();
        AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::EXPAND_WAREHOUSE);
    });
}

}  // namespace Olvo
