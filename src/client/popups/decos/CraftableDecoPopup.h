#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class CreatableDecoWindow;
class UiButton;

// A recipe piece has arrived that opens this decoration. Several of them wait for each other.
class CraftableDecoPopup : public UiPopupBase {
public:
    void Init(int decoId);

private:
    Ref<CreatableDecoWindow> decoWindow;
    Ref<UiButton> button;
    FIELDS(CraftableDecoPopup, decoWindow, button)
};

}  // namespace Olvo
