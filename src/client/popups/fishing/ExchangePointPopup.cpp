/*
 * Hands the popup manager to the base class and then to the button list, which has to be on the
 * same node.
 */
#include "client/popups/fishing/ExchangePointPopup.h"

#include "client/popups/kit/ButtonPopupList.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ExchangePointPopup, UiPopupBase);

void ExchangePointPopup::Init(PopupManager& popupManager) {
    UiPopupBase::Init(popupManager);
    Get<ButtonPopupList>()->Init(popupManager);
}

}  // namespace Olvo
