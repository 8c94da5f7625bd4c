#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class UiButton;

// Offers the farm's advert: a video for coins and a present. However it is left, the offer rests for a while.
class ConfirmFarmCMPopup : public UiPopupBase {
public:
    void Awake() override;

private:
    void OnWatchClick();

    Ref<UiButton> button;
    Subscription closed;
    FIELDS(ConfirmFarmCMPopup, button)
};

}  // namespace Olvo
