/*
 * Fills two number texts with the experience and fish points handed to Init, and closes on its
 * single button; the amounts are displayed here, not credited.
 */
#include "client/popups/fishing/ReceivePointsPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(ReceivePointsPopup, UiPopupBase);

void ReceivePointsPopup::Awake() {
    button->OnClick([this] { Close(); });
}

void ReceivePointsPopup::Init(int xp, int fishPoint) {
    xpNumText->SetTextFromKey("common_number", xp);
    pointNumText->SetTextFromKey("common_number", fishPoint);
}

POPUP_SAMPLE(ReceivePointsPopup) { Popups::Show<ReceivePointsPopup>(96, 48); }

}  // namespace Olvo
