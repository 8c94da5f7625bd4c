#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "base/Event.h"

namespace Olvo::Master {
struct Item;
struct Warehouse;
}  // namespace Olvo::Master

namespace Olvo {

// The room that all stored items share.
class WarehouseService {
public:
    static inline Hook<void()> OnFullItem{
        "WarehouseService::OnFullItem"};  // tells the player that something did not fit
    static inline Event<int> OnCapacityChanged;

    static int GetWarehouseId();  // its level
    static int GetItemCapacity();
    static int GetExpansionItemId();  // pays for an expansion

    static int CountAllItems();
    static bool CanAddItems(int num);
    static std::vector<std::pair<const Master::Item*, int>> GetSortedItems();  // what is there, and how many

    static bool CanExpand();
    static const Master::Warehouse* GetNextWarehouse();  // null at the last level
    static bool IsReadyToExpand();                       // the items for it are held
    static void ExpandCapacity(std::function<void()> onOk, std::function<void()> onApiExecuted);
};

}  // namespace Olvo
