/*
 * Shows one item with its count and hides itself when a type filter doesn't match; Init must come
 * first, as the filter reads the item it stores.
 */
#include "client/popups/store/ItemButton.h"

#include "client/ui/UiItemCount.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/master/MasterRecords.h"

namespace Olvo {

COMPONENT(ItemButton, Component);

void ItemButton::Init(const Master::Item& newItem, int number, std::function<void()> onClick) {
    item = &newItem;
    GetNode().SetName("item" + std::to_string(item->id));
    uiItemCount->SetCount(number, ItemType::ItemItem::CreateInstance(item->id));
    Get<Button>()->OnClick(std::move(onClick));
}

void ItemButton::SetCount(int number) { uiItemCount->SetCount(number); }

bool ItemButton::FilterByType(int filterType) {
    // Filter 3 shows only items of type 3, while 0 matches every type.
    const bool isVisible = filterType == 0 || filterType == item->type;
    GetNode().SetActive(isVisible);
    return isVisible;
}

}  // namespace Olvo
