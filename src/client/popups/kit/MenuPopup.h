#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

// A popup of buttons; the ButtonPopupList on its node says what they open.
class MenuPopup : public UiPopupBase {
public:
    void Init(PopupManager& popupManager) override;
};

}  // namespace Olvo
