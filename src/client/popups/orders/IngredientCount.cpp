/*
 * Shows one ingredient of an order: its item id goes to the touch trigger, and its count goes to
 * the UiItemCount along with an item made from that id.
 */
#include "client/popups/orders/IngredientCount.h"

#include "client/ui/UiItemCount.h"
#include "client/ui/UiItemInfo.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(IngredientCount, Component);

void IngredientCount::Init(UiItemInfo* itemInfo) { itemInfoTrigger->Init(itemInfo); }

void IngredientCount::SetData(const ItemCount& ingredient) {
    itemInfoTrigger->SetItemId(ingredient.itemId);
    Get<UiItemCount>()->SetCount(ingredient.count, ItemType::ItemItem::CreateInstance(ingredient.itemId));
}

}  // namespace Olvo
