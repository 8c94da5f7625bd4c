#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Button;
class UiText;

// What a fishing game has brought.
class ReceivePointsPopup : public UiPopupBase {
public:
    void Init(int xp, int fishPoint);

    void Awake() override;

private:
    Ref<UiText> xpNumText, pointNumText;
    Ref<Button> button;
    FIELDS(ReceivePointsPopup, xpNumText, pointNumText, button)
};

}  // namespace Olvo
