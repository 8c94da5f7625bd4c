/*
 * Writes the label under a decoration as a stored count, a price or "free", and activates its node
 * last, as DecoCommon hides it before each update.
 */
#include "client/popups/decos/DecoButtonText.h"

#include "client/ui/UiItemCount.h"
#include "client/ui/UiTextWithIcon.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(DecoButtonText, Component);

void DecoButtonText::InitStorage(int number) {
    itemCount->SetText(std::to_string(number));
    textWithIcon->SetIcon(Sprites::Find("icon_storage"));
    GetNode().SetActive(true);
}

void DecoButtonText::InitPrice(int jewel, int coin) {
    // Only one currency is shown and jewels win: (5, 100) gives 5 jewels, (0, 100) gives 100
    // coins, (0, 0) is free.
    if (jewel > 0) {
        InitItemCount(ItemType::ItemJewel::Get(), jewel);
    } else if (coin > 0) {
        InitItemCount(ItemType::ItemCoin::Get(), coin);
    } else {
        textWithIcon->HideIcon();
        itemCount->SetFree();
    }
    GetNode().SetActive(true);
}

void DecoButtonText::InitItemCount(const ItemPtr& itemType, int count) {
    textWithIcon->SetIcon(itemType->GetSprite());
    itemCount->SetCount(count, itemType);
}

}  // namespace Olvo
