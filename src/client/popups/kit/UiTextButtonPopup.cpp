#include "client/popups/kit/UiTextButtonPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(UiTextButtonPopup, UiPopupBase);

void UiTextButtonPopup::Awake() {
    button->OnClick([this] {
        const std::function<bool()> clicked = buttonClicked;  // it may replace itself
        if (!clicked || clicked()) Close();
    });
}

// The action runs for a popup too that can't be closed.
bool UiTextButtonPopup::OnBackKeyDown() {
    const std::function<void()> action = onBackKeyDown;
    if (action) action();
    return UiPopupBase::OnBackKeyDown();
}

POPUP_SAMPLE(TextPopup) { Popups::TellText(PopupSample::Sentence()); }
POPUP_SAMPLE(TextCancelPopup) { Popups::Stack()->CreateConfirmDownloadPopup(12e6f); }

}  // namespace Olvo
