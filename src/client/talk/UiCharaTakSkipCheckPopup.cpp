/*
 * Runs the caller's action and closes when buttonOk is clicked; the back key closes it without
 * running the action.
 */
#include "client/talk/UiCharaTakSkipCheckPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "client/ui/UiButton.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiCharaTakSkipCheckPopup, UiPopupBase);
POPUP_SAMPLE(UiCharaTakSkipCheckPopup) {
    Popups::Show<UiCharaTakSkipCheckPopup>([] {});
}

void UiCharaTakSkipCheckPopup::Init(std::function<void()> okAction) {
    buttonOk->OnClick([this, okAction] {
        // Runs before Close, so the popup is still open while the action does its work.
        okAction();
        Close();
    });
}

bool UiCharaTakSkipCheckPopup::OnBackKeyDown() {
    Close();
    return true;
}

}  // namespace Olvo
