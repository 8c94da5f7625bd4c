#include "client/popups/kit/UiTextButtonPopup.h"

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

}  // namespace Olvo
