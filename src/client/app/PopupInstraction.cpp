#include "client/app/PopupInstraction.h"

#include "client/ui/UiTextButtonPopup.h"

namespace Olvo {

PopupInstraction::PopupInstraction(UiPopupBase* popup) : closed(!popup) {
    if (popup) destroying = popup->OnDestroying.Subscribe([this](UiPopupBase&) { closed = true; });
}

ConfirmPopupInstruction::ConfirmPopupInstruction(UiTextButtonPopup* popup) : PopupInstraction(popup) {
    if (!popup) return;
    popup->buttonClicked = [accepted = accepted] { return *accepted = true; };
}

}  // namespace Olvo
