#pragma once

#include "rules/master/TableManagers.h"

namespace Olvo::Master {

class WarehouseManager : public IdEnabledDataManager<Warehouse> {
public:
    WarehouseManager() : IdEnabledDataManager("Warehouse") {}

    int GetMaxId() const { return maxId; }
    int GetCapacity(int warehouseId) const;

protected:
    void OnInitialized() override;

private:
    int maxId = 0;
};

}  // namespace Olvo::Master
