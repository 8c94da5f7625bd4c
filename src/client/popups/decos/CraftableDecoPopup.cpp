/*
 * Shows a single decoration in a window, with a button that closes the popup; Init sets up both,
 * and the sample does so with the sunflower.
 */
#include "client/popups/decos/CraftableDecoPopup.h"

#include "client/popups/decos/CreatableDecoWindow.h"
#include "client/popups/kit/PopupSample.h"
#include "client/ui/UiButton.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/KnownItems.h"

namespace Olvo {

COMPONENT(CraftableDecoPopup, UiPopupBase);

POPUP_SAMPLE(CraftableDecoPopup) { Popups::Show<CraftableDecoPopup>(KnownDecos::SUNFLOWER); }

void CraftableDecoPopup::Init(int decoId) {
    decoWindow->SetDeco(decoId);
    button->OnClick([this] { Close(); });
}

}  // namespace Olvo
