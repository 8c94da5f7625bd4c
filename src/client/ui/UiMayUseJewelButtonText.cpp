/*
 * Swaps a button's sprites and text colour when its price changes between jewels and anything
 * else. The first SetItemType saves the original look, and UpdateBgColor is then called only when
 * the kind changes.
 */
#include "client/ui/UiMayUseJewelButtonText.h"

#include "client/ui/UiTextOutline.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(UiMayUseJewelButtonText, Component);

void UiMayUseJewelButtonText::SetItemType(const ItemPtr& item) {
    if (!isReady) {
        // Has to happen before the first swap, or the jewel look would be saved as the original.
        isReady = true;
        if (const Button* button = Get<Button>()) {
            originalOff = button->NormalSprite();
            originalOn = button->PressedSprite();
        }
        if (text) originalColor = text->GetColor();
    }
    // A null item counts as no jewel and so brings the original look back.
    const bool isNowJewel = dynamic_cast<const ItemType::ItemJewel*>(item.get()) != nullptr;
    if (isNowJewel == isJewel) return;
    isJewel = isNowJewel;
    if (isJewel) UpdateBgColor(jewelButtonOn, jewelButtonOff, jewelColor);
    else UpdateBgColor(originalOn, originalOff, originalColor);
}

void UiMayUseJewelButtonText::UpdateBgColor(const Sprite* spriteOn, const Sprite* spriteOff, Color textColor) {
    if (Button* button = Get<Button>()) button->SetSprites(spriteOff, spriteOn);
    if (text) text->SetColor(textColor);
}

std::optional<Color> UiMayUseJewelButtonText::GetItemCountColor() const {
    // If the component has a text of its own, it colours that one, and the count keeps its usual
    // colour.
    if (text || !isJewel) return std::nullopt;
    return jewelColor;
}

}  // namespace Olvo
