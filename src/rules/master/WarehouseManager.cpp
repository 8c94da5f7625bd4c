#include "rules/master/WarehouseManager.h"

#include <algorithm>

#include "rules/master/MasterDataManager.h"

namespace Olvo::Master {

void WarehouseManager::OnInitialized() {
    maxId = 0;
    for (const Warehouse* step : GetValues()) maxId = std::max(maxId, int(step->id));
    Log::Plain("Warehouse maxId ", maxId);
}

int WarehouseManager::GetCapacity(int warehouseId) const {
    int capacity = MasterDataManager::Setting.GetIntValue("initial_capacity");
    for (const Warehouse* step : GetValues()) {
        if (step->id > warehouseId) break;
        capacity += step->capacity;
    }
    return capacity;
}

}  // namespace Olvo::Master
