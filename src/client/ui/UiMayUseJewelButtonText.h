#pragma once

#include <optional>

#include "base/Fields.h"
#include "client/ui/ItemTypes.h"
#include "client/ui/UiColors.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiTextOutline;

// Gives a button that pays another look when the price is in jewels.
class UiMayUseJewelButtonText : public Component {
public:
    void SetItemType(const ItemPtr& item);
    std::optional<Color> GetItemCountColor() const;  // for a count that is the button's only text
    void UpdateBgColor(const Sprite* spriteOn, const Sprite* spriteOff, Color textColor);

private:
    const Sprite* jewelButtonOff = nullptr;  // at rest, and while it is pressed
    const Sprite* jewelButtonOn = nullptr;
    Color jewelColor = Constants::USE_JEWEL_COLOR;
    OptRef<UiTextOutline> text;
    const Sprite* originalOff = nullptr;
    const Sprite* originalOn = nullptr;
    Color originalColor;
    bool isReady = false, isJewel = false;
    FIELDS(UiMayUseJewelButtonText, jewelButtonOff, jewelButtonOn, jewelColor, text)
};

}  // namespace Olvo
