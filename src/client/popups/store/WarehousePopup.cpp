/*
 * Keeps a grid of the stored items in step with the stock, filters it by tab, and opens the sell
 * area on a tapped item. Awake wires up the callbacks and then builds the buttons; from then on
 * ItemCountChanged adds, updates or removes them one at a time. The map by item id and the
 * children of the grid must hold the same buttons. Refresh brings filter, count text, gauges and
 * expand effects up to date, and is called after a change of stock, tab or capacity.
 */
#include "client/popups/store/WarehousePopup.h"

#include <algorithm>

#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/store/ItemButton.h"
#include "client/popups/store/SellItemArea.h"
#include "client/sound/SeType.h"
#include "client/ui/NonDraggingClickHandler.h"
#include "client/ui/UiGauge.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/WarehouseService.h"

namespace Olvo {

COMPONENT(WarehousePopup, UiPopupBase);

void WarehousePopup::Awake() {
    for (NonDraggingClickHandler* ground : background)
        subscriptions += ground->OnClick.Subscribe([this] {
            if (HideSellItemArea()) PlaySe(SeType::COMMON_CANCEL);
        });
    for (const WarehouseTab& tab : tabs)
        subscriptions += tab.toggle->OnChanged.Subscribe([this, type = tab.type](bool isOn) {
            // A toggle that goes off is ignored; the filter follows the one that goes on.
            if (isOn) TypeToggleChanged(type);
        });
    subscriptions += ItemListService::OnItemCountsChanged.Subscribe([this](const auto& changes, OptionalPosition) {
        for (const ItemListService::ItemCountChangedData& change : changes) ItemCountChanged(change);
        // Runs after all changes are in: a newly inserted button hasn't been filtered yet, and is
        // hidden here if the tab doesn't fit.
        Refresh();
    });
    expandButton->OnClick([this] { ExpandButtonClick(); });
    scrollHelper.emplace(*scrollRect, [this] { HideSellItemArea(); });
    for (const auto& [item, count] : WarehouseService::GetSortedItems()) InsertItemButton(*item, count);
    Refresh();
}

void WarehousePopup::InsertItemButton(const Master::Item& item, int count) {
    Node& grid = *scrollRect->Content();
    const auto sortOf = [](const Node* child) { return child->Get<ItemButton>()->GetItem().sort; };
    // The upper bound puts an item behind those of equal sort: 20 among 10, 20, 20, 30 gets index
    // 3. The search needs the children in order, so it runs before the copy adds one that isn't in
    // its place yet.
    const auto index = std::ranges::upper_bound(grid.Children(), item.sort, {}, sortOf) - grid.Children().begin();
    auto* button = CopyAs<ItemButton>(itemButtonPrefab, &grid);
    button->Init(item, count, [this, button] { OnItemClick(*button); });
    button->GetNode().MoveTo(size_t(index));
    itemButtonDic[item.id] = button;
}

void WarehousePopup::ItemCountChanged(const ItemListService::ItemCountChangedData& change) {
    if (!MasterDataManager::Item.IsWarehouseItem(change.itemId)) return;
    const auto found = itemButtonDic.find(change.itemId);
    if (found == itemButtonDic.end()) {
        if (change.newCount > 0) InsertItemButton(*MasterDataManager::Item.FindById(change.itemId), change.newCount);
    } else if (change.newCount > 0) {
        found->second->SetCount(change.newCount);
    } else {
        found->second->GetNode().Destroy();
        itemButtonDic.erase(found);
    }
}

void WarehousePopup::TypeToggleChanged(int type) {
    filterType = type;
    HideSellItemArea();
    Refresh();
    // The scroll position of the former tab could lie beyond the end of a shorter list.
    scrollRect->SetContentPosition({});
}

void WarehousePopup::Refresh() {
    bool isAnyVisible = false;
    // The |= calls FilterByType on each button even when one is already visible; a short-circuit
    // would leave the rest unfiltered.
    for (const auto& [itemId, button] : itemButtonDic) isAnyVisible |= button->FilterByType(filterType);
    emptyText->SetActive(!isAnyVisible);

    const int count = WarehouseService::CountAllItems(), capacity = WarehouseService::GetItemCapacity();
    countTotalText->SetTextFromKey("warehouse_item_stock", count, capacity);
    // A capacity of 0 would divide by zero, so 1 takes its place.
    roomGauge->SetValue(float(count) / float(std::max(capacity, 1)));
    fullGauge->SetValue(1);
    fullGauge->GetNode().SetActive(count >= capacity);
    for (Node* effect : readyExpandEffects) effect->SetActive(WarehouseService::IsReadyToExpand());
}

void WarehousePopup::OnItemClick(const ItemButton& button) {
    // Show gives false when the tap has closed the balloon, and the scroll threshold is then reset
    // as in HideSellItemArea.
    if (sellItemArea->Show(button.GetItem(), button.GetNode())) scrollHelper->SetUpThreshold();
    else scrollHelper->ResetThreshold();
}

bool WarehousePopup::HideSellItemArea() {
    if (!sellItemArea->IsLive()) return false;
    sellItemArea->Hide();
    scrollHelper->ResetThreshold();
    return true;
}

void WarehousePopup::ExpandButtonClick() {
    HideSellItemArea();
    MainPopupManager::CreateWarehouseExpandPopup([self = Ref<WarehousePopup>(this)] {
        if (self) self->Refresh();
    });
}

}  // namespace Olvo
