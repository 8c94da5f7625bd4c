/*
 * Offers the item table with its material lists and warehouse ids, both derived from the rows by
 * OnInitialized.
 */
#pragma once

#include <unordered_map>
#include <unordered_set>

#include "rules/master/TableManagers.h"
#include "rules/records/ItemCount.h"

namespace Olvo::Master {

class ItemManager : public IdEnabledDataManager<Item> {
public:
    // The highest of the types that the warehouse stores; OnInitialized uses it as the upper
    // bound.
    static constexpr int SPECIAL_ITEM_TYPE = 3;

    ItemManager() : IdEnabledDataManager("Item") {}

    Rows<Item> FindByDecoId(int decoId) const;

    // What one unit is made of; null when there is no such item.
    const std::vector<ItemCount>* GetMaterials(int itemId) const;

    // An id that is not in the table also gives false.
    bool IsWarehouseItem(int itemId) const { return warehouseItemIds.count(itemId) != 0; }
    const std::unordered_set<int>& WarehouseItemIds() const { return warehouseItemIds; }

protected:
    void OnInitialized() override;

private:
    // GetMaterials hands out pointers into this map, so they must not be kept across a refill.
    std::unordered_map<int, std::vector<ItemCount>> materials;
    std::unordered_set<int> warehouseItemIds;
};

}  // namespace Olvo::Master
