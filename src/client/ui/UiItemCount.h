/*
 * Declares a component that pairs a text with an optional picture and check mark and follows the
 * stock of an item. Callers give it an item and a count, or replace the number with words.
 */
#pragma once

#include <functional>
#include <optional>

#include "client/ui/ItemTypes.h"
#include "client/ui/UiColors.h"
#include "client/ui/UiText.h"

namespace Olvo {

class Image;
class UiMayUseJewelButtonText;

// A number of coins, jewels, items or decorations: prices, materials, rewards.
class UiItemCount : public Component {
public:
    enum class TextType {
        NORMAL = 0,      // 5
        SHOW_TOTAL = 1,  // held/5
        SHOW_X = 2,      // x5
    };

    // Changes the item but not the number shown; null takes the item away.
    void Init(const ItemPtr& newItemType);
    // Doesn't redraw. Set it before the item, because whether to listen to the stock is decided
    // when the item is set up.
    void SetTextType(TextType type) { textType = type; }
    void SetCount(int newCount);  // of the same thing as before
    void SetCount(int newCount, const ItemPtr& newItemType);
    void SetNormal();  // nothing, in the text's own colour
    void SetText(const std::string& words);
    void SetFree();
    void SetColor(Color color);
    void UpdateTextAndCheckImage();

    // As of the last redraw with an item, and false before the first.
    bool IsEnough() const { return isEnough; }
    int GetCount() const { return count; }

    void Awake() override;
    void OnDestroy() override { StopListening(); }

private:
    void SetUp();
    void ShowPicture();
    void StopListening();

    Ref<UiText> text;
    OptRef<Image> itemImage;
    OptRef<Node> checkImage;
    Color notEnoughColor = Constants::NOT_ENOUGH_COLOR, enoughColor;
    bool changeColorWhenNotEnough = false, changeColorWhenEnough = false;
    bool displayPlus = false;  // a cap is shown as 99+
    TextType textType = TextType::NORMAL;
    ItemPtr itemType;
    // If the template names none, Awake looks for one above the node.
    OptRef<UiMayUseJewelButtonText> mayUseJewelButtonText;

    bool isEnough = false;
    // Starts at -1 so that a first SetCount(0) counts as a change and is drawn.
    int count = -1;
    // Empty until the first Init, which is how Init knows that it is the first.
    std::optional<Color> originalColor;
    // Empty while nothing is listened to.
    std::function<void()> removeListenerAction;
    FIELDS(UiItemCount, text, itemImage, checkImage, notEnoughColor, enoughColor, changeColorWhenNotEnough,
           changeColorWhenEnough, displayPlus, textType, itemType, mayUseJewelButtonText)
};
ENUM_NAMES(UiItemCount::TextType, NORMAL, SHOW_TOTAL, SHOW_X)

}  // namespace Olvo
