#pragma once

#include <string>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class ButtonLongTap;
class UiText;

// The credits. A long tap on the logo tells the build's version.
class StaffCreditPopup : public UiPopupBase {
public:
    void Awake() override;

private:
    Ref<UiText> textArea, versionText;
    std::string textAsset;  // a key of the text table
    Ref<ButtonLongTap> logoButton;
    FIELDS(StaffCreditPopup, textArea, textAsset, logoButton, versionText)
};

}  // namespace Olvo
