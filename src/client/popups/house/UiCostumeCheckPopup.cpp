/*
 * Gives each of the two buttons the caller's action followed by closing the popup.
 */
#include "client/popups/house/UiCostumeCheckPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(UiCostumeCheckPopup, UiPopupBase);

POPUP_SAMPLE(UiCostumeCheckPopup) {
    // Answers calls its action without testing it, so the sample passes functions that do nothing.
    const auto nothing = [] {};
    Popups::Show<UiCostumeCheckPopup>(nothing, nothing);
}

void UiCostumeCheckPopup::Init(std::function<void()> okAction, std::function<void()> cancelAction) {
    Answers(*buttonOk, std::move(okAction));
    Answers(*buttonCancel, std::move(cancelAction));
}

void UiCostumeCheckPopup::Answers(Button& button, std::function<void()> action) {
    // The action runs first, while this popup is still open.
    button.OnClick([this, action] {
        action();
        Close();
    });
}

}  // namespace Olvo
