/*
 * Hands the popup manager on to the button list on the same node, if there is one, after the base
 * initialisation.
 */
#include "client/popups/kit/MenuPopup.h"

#include "client/popups/kit/ButtonPopupList.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(MenuPopup, UiPopupBase);

void MenuPopup::Init(PopupManager& popupManager) {
    UiPopupBase::Init(popupManager);
    if (ButtonPopupList* list = Get<ButtonPopupList>()) list->Init(popupManager);
}

}  // namespace Olvo
