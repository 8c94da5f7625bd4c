#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class ShowUserHelpButton;

// The shop for coins and jewels. Each of its four pages fills itself when it is first shown.
class ShopPopup : public UiPopupBase {
public:
    void Awake() override;
    void Update() override;

private:
    Ref<ShowUserHelpButton> helpButton;
    FIELDS(ShopPopup, helpButton)
};

}  // namespace Olvo
