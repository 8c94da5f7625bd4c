#pragma once

#include <optional>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/player/SellItemService.h"

namespace Olvo {

class Button;
class Image;
class UiText;
class UiTextNumber;

// The balloon at an item of the warehouse: what it is, how many to sell, and for how much.
class SellItemArea : public Component {
public:
    bool Show(const Master::Item& item, const Node& button);  // false: it was open for this item, and has closed
    void Hide();

    void Awake() override;
    void Update() override;

private:
    void AddNumber(int diff);
    void UpdatedSellingNumber();
    void Sell();
    void SetupPosition(const Node& button);

    Ref<UiText> nameText, descriptionText, numberText;
    Ref<Image> itemImage, exchangeItemImage;
    Ref<UiTextNumber> exchangeItemNumberText;
    Ref<Button> minusButton, plusButton, sellButton;
    Ref<Node> backgroundImage, anchorTopImage, anchorButtonImage;  // the body, and its two pointers
    int32_t gridColumnsCount = 1;
    std::optional<SellItemService> service;
    int ownedNumber = 0, sellingNumber = 0;
    float untilRepeat = 0;  // seconds; a button that is held goes on counting
    FIELDS(SellItemArea, nameText, descriptionText, numberText, itemImage, exchangeItemImage, exchangeItemNumberText,
           minusButton, plusButton, sellButton, backgroundImage, anchorTopImage, anchorButtonImage, gridColumnsCount)
};

}  // namespace Olvo
