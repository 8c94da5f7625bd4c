/*
 * Shows a count of an item, coloured by whether enough is held, with the item's picture and a
 * check mark. Init remembers the text's own colour and the item, SetUp listens for changes of the
 * stock, and UpdateTextAndCheckImage draws text and mark from count and itemType. SetText and
 * SetFree first go through SetNormal, which drops the item and gives the text its own colour back.
 */
#include "client/ui/UiItemCount.h"

#include <algorithm>
#include <cmath>

#include "base/CommonUtil.h"
#include "client/ui/UiMayUseJewelButtonText.h"
#include "client/ui/UiTextOutline.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiItemCount, Component);

// Packs the parts as bytes in the order red, green, blue, alpha. A part of 0.5 becomes 128, so {1,
// 0.5f, 0, 1} gives 0xFF8000FF.
static std::string Colored(Color color, const std::string& words) {
    auto byte = [](float part) { return uint32_t(std::lround(std::clamp(part, 0.0f, 1.0f) * 255)); };
    return CommonUtil::CreateColorText(byte(color.r) << 24 | byte(color.g) << 16 | byte(color.b) << 8 | byte(color.a),
                                       words);
}

void UiItemCount::Awake() {
    if (!mayUseJewelButtonText) mayUseJewelButtonText = GetNode().GetAbove<UiMayUseJewelButtonText>();
    ShowPicture();
}

// On a button that it turns purple the jewel has a white edge.
void UiItemCount::ShowPicture() {
    if (!itemImage || !itemType) return;
    const bool needsEdge = mayUseJewelButtonText && itemType == ItemType::ItemJewel::Get(false);
    itemImage->SetSprite((needsEdge ? ItemType::ItemJewel::Get(true) : itemType)->GetSprite());
}

void UiItemCount::Init(const ItemPtr& newItemType) {
    const bool isFirst = !originalColor;
    // Read on the first call only, since SetColor may paint the text in another colour later.
    if (isFirst) {
        const auto* outlined = dynamic_cast<UiTextOutline*>(text.Get());
        originalColor = outlined ? outlined->GetColor() : text->color;
    }
    const bool isNew = newItemType != itemType;
    if (isNew) itemType = newItemType;
    // An item set by the template is not new to the first Init, yet it still needs its picture and
    // listener.
    if (isNew || (isFirst && itemType)) SetUp();
    if (mayUseJewelButtonText) mayUseJewelButtonText->SetItemType(itemType);
}

void UiItemCount::SetUp() {
    ShowPicture();
    // The old listener goes before the new one is added, or a refresh of the former item would
    // still redraw this text.
    StopListening();
    // Listens only if the text warns of too little or shows the total held.
    if (!itemType || (!changeColorWhenNotEnough && textType != TextType::SHOW_TOTAL)) return;
    removeListenerAction = itemType->AddRefreshListener([self = Ref<UiItemCount>(this)] {
        if (self) self->UpdateTextAndCheckImage();
    });
}

void UiItemCount::StopListening() {
    // The member is emptied before the call, so a second StopListening does nothing.
    if (const auto remove = std::exchange(removeListenerAction, nullptr)) remove();
}

void UiItemCount::SetCount(int newCount) {
    Init(itemType);
    if (newCount == count) return;
    count = newCount;
    UpdateTextAndCheckImage();
}

// A null item keeps the former one. Unlike the other form, this redraws even for an equal count,
// because the item may have changed.
void UiItemCount::SetCount(int newCount, const ItemPtr& newItemType) {
    Init(newItemType ? newItemType : itemType);
    count = newCount;
    UpdateTextAndCheckImage();
}

void UiItemCount::UpdateTextAndCheckImage() {
    if (!text || !itemType) return;
    const int having = itemType->GetHavingCount();
    isEnough = having >= count;
    // Governs the warning colour alone; the check mark follows isEnough, whether or not colours
    // are to change.
    const bool isOk = isEnough || !changeColorWhenNotEnough;
    const std::string number = std::to_string(count);
    if (textType == TextType::NORMAL) {
        const std::optional<Color> jewelColor =
            mayUseJewelButtonText ? mayUseJewelButtonText->GetItemCountColor() : std::nullopt;
        // Too little held wins over the jewel colour, which in turn wins over the text's own.
        SetColor(isOk ? jewelColor.value_or(*originalColor) : notEnoughColor);
        text->SetText(number);
    } else if (textType == TextType::SHOW_TOTAL) {
        std::string held = itemType->ConvertDisplayCount(displayPlus, having);
        // Only the held part is coloured: with 3 held for a count of 5, the 3 gets notEnoughColor
        // and the 5 stays as it is.
        if (!isOk) held = Colored(notEnoughColor, held);
        else if (changeColorWhenEnough && isEnough) held = Colored(enoughColor, held);
        text->SetTextFromKey("common_ratio", held, count);
    } else {
        text->SetTextFromKey("common_number", isOk ? number : Colored(notEnoughColor, number));
    }
    if (checkImage) checkImage->SetActive(isEnough);
}

void UiItemCount::SetColor(Color color) {
    if (!text) return;
    if (auto* outlined = dynamic_cast<UiTextOutline*>(text.Get())) {
        outlined->SetColor(color);
        outlined->SetWarning(color == notEnoughColor);  // a red edge alone is lost on a coloured button
    } else {
        text->color = color;
    }
}

// Leaves no item behind, so a later count needs the form of SetCount that names one. The count of
// -1 keeps the next price from being taken for one already shown.
void UiItemCount::SetNormal() {
    count = -1;
    Init(nullptr);
    SetColor(*originalColor);
}

void UiItemCount::SetText(const std::string& words) {
    SetNormal();
    text->SetText(words);
}

void UiItemCount::SetFree() {
    SetNormal();
    text->SetTextFromKey("common_free");
}

}  // namespace Olvo
