#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class UiButton;
class UiItemCount;

// Asks whether to buy the next piece of land.
class UiCheckExpandPopup : public UiPopupBase {
public:
    void Init(std::function<void()> buttonEvent, int direction);  // -1: stands on the left, 1: on the right

private:
    Ref<UiButton> button;
    Ref<UiItemCount> coinCount, itemCount;
    Ref<Node> popupTransform;
    FIELDS(UiCheckExpandPopup, button, coinCount, itemCount, popupTransform)
};

}  // namespace Olvo
