#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class UiText;

// How many of the jewels were bought, and how many were given.
class JewelDetailPopup : public UiPopupBase {
public:
    void Awake() override;

private:
    Ref<UiText> totalText, paidText, freeText;
    FIELDS(JewelDetailPopup, totalText, paidText, freeText)
};

}  // namespace Olvo
