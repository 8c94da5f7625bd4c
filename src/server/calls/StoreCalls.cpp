// The warehouse.

#include "rules/api/FarmMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/WarehouseService.h"
#include "server/Call.h"

namespace Olvo::Server {

using namespace Net::Api;

static ItemsShowApiResponse ShowItems(Call& call, const ItemsShowApi&) {
    ItemsShowApiResponse reply;
    reply.coreData = call.Mine().farm->coreData;
    reply.items = call.Mine().farm->itemList->items;
    return reply;
}

static void PlayExpandWarehouse(const WarehouseExpandApi&) { WarehouseService::ExpandCapacity(nullptr, nullptr); }

static WarehouseExpandApiResponse ExpandWarehouse(Call& call, const WarehouseExpandApi&) {
    const int level = call.Mine().farm->coreData->warehouseId + 1;
    if (level > MasterDataManager::Warehouse.GetMaxId()) return call.Refuse(400);
    WarehouseExpandApiResponse reply;
    reply.expandedWarehouseLevel = level;
    return reply;
}

static Answers storeCalls([](Calls& calls) {
    calls.On(ShowItems);
    calls.On(ExpandWarehouse, PlayExpandWarehouse);
});

}  // namespace Olvo::Server
