/*
 * Follows a popup to its end through OnDestroying, and records in a shared flag whether its button
 * was pressed.
 */
#include "client/popups/kit/PopupInstraction.h"

#include "client/popups/kit/UiTextButtonPopup.h"

namespace Olvo {

PopupInstraction::PopupInstraction(UiPopupBase* popup) : closed(!popup) {
    if (popup) destroying = popup->OnDestroying.Subscribe([this](UiPopupBase&) { closed = true; });
}

ConfirmPopupInstruction::ConfirmPopupInstruction(UiTextButtonPopup* popup) : PopupInstraction(popup) {
    if (!popup) return;
    // The lambda shares ownership of the flag, so a click stays valid without this object. The
    // assignment yields true, which is also the handler's result.
    popup->buttonClicked = [accepted = accepted] { return *accepted = true; };
}

}  // namespace Olvo
