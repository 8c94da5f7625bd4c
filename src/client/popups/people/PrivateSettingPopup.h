#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Toggle;

// The switch that hides the player's farm from everybody else.
class PrivateSettingPopup : public UiPopupBase {
public:
    void Start() override;

private:
    Ref<Toggle> privateToggle;
    FIELDS(PrivateSettingPopup, privateToggle)
};

}  // namespace Olvo
