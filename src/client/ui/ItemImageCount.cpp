#include "client/ui/ItemImageCount.h"

#include "client/ui/UiItemCount.h"
#include "client/ui/UiItemInfo.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ItemImageCount, Component);

void ItemImageCount::Init(const ItemPtr& itemType, int count) { Get<UiItemCount>()->SetCount(count, itemType); }

void ItemImageCount::InitCoin(int count) { Init(ItemType::ItemCoin::Get(), count); }

void ItemImageCount::InitItem(int itemId, int count, UiItemInfo* itemInfo) {
    Init(ItemType::ItemItem::CreateInstance(itemId), count);
    auto* trigger = image->Add<UiItemInfoTrigger>();
    trigger->Init(itemInfo);
    trigger->SetItemId(itemId);
}

}  // namespace Olvo
