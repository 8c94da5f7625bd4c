/*
 * Keeps its own item count, which starts from the true total and then moves with the changes that
 * MoveIconLayer reports. A full refresh replaces it with the total again, so differences between
 * the two don't last. The mark for expansion follows its own events and is also asked when the
 * expansion item lands.
 */
#include "client/hud/WarehouseButton.h"

#include <algorithm>

#include "client/hud/HudMark.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/ui/UiTextCountTotal.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/WarehouseService.h"

namespace Olvo {

COMPONENT(WarehouseButton, Component);

void WarehouseButton::Awake() {
    exclamation->Follow(WarehouseService::IsReadyToExpand, WarehouseService::OnCapacityChanged,
                        CoreDataService::OnCoreAndItemsRefreshed);
    // Only the capacity has changed; recounting here would run ahead of items still in flight.
    subscriptions += WarehouseService::OnCapacityChanged.Subscribe([this](int) { ShowCount(); });
    subscriptions += CoreDataService::OnCoreAndItemsRefreshed.Subscribe([this] { Refresh(); });
    subscriptions +=
        MoveIconLayer::OnItemsUiChanged.Subscribe([this](const auto& changes) { ItemsUiChanged(changes); });
    Refresh();
}

void WarehouseButton::Refresh() {
    itemCount = WarehouseService::CountAllItems();
    ShowCount();
}

void WarehouseButton::ItemsUiChanged(const std::vector<ItemListService::ItemCountChangedData>& changes) {
    for (const ItemListService::ItemCountChangedData& change : changes) {
        // Other items, which take no room in the warehouse, must not move the count.
        if (MasterDataManager::Item.IsWarehouseItem(change.itemId)) itemCount += change.diff;
        if (change.itemId == WarehouseService::GetExpansionItemId()) exclamation->Refresh();
    }
    ShowCount();
}

// What is spent while it still flies leaves the count below 0 for a moment.
void WarehouseButton::ShowCount() {
    // Only the display is cut off at 0; the field keeps its debt. At -2 it shows 0, and when 4
    // land it shows 2, not 4.
    countTotalText->SetCountTotal(std::max(itemCount, 0), WarehouseService::GetItemCapacity());
}

}  // namespace Olvo
