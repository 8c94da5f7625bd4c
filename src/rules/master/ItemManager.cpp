/*
 * Prepares two lookups when the item table is filled: the ids the warehouse stores, and the
 * material list of each item. Both are rebuilt from nothing, since the materials are appended.
 */
#include "rules/master/ItemManager.h"

namespace Olvo::Master {

void ItemManager::OnInitialized() {
    warehouseItemIds.clear();
    materials.clear();
    for (const Item* item : GetValues()) {
        if (item->type >= 1 && item->type <= SPECIAL_ITEM_TYPE) warehouseItemIds.insert(item->id);
        // Makes the entry even for an item without materials, so GetMaterials gives an empty list
        // for it and null only for an unknown id.
        auto& list = materials[item->id];
        auto add = [&list](int itemId, int count) {
            // An id of 0 marks an unused material column.
            if (itemId != 0) list.push_back({itemId, count});
        };
        add(item->material1Id, item->material1Num);
        add(item->material2Id, item->material2Num);
        add(item->material3Id, item->material3Num);
        add(item->material4Id, item->material4Num);
    }
}

Rows<Item> ItemManager::FindByDecoId(int decoId) const {
    Rows<Item> found;
    for (const Item* item : GetValues())
        if (item->decoId == decoId) found.push_back(item);
    return found;
}

const std::vector<ItemCount>* ItemManager::GetMaterials(int itemId) const {
    const auto found = materials.find(itemId);
    return found == materials.end() ? nullptr : &found->second;
}

}  // namespace Olvo::Master
