/*
 * Binds the node's button to creating the popup named in its field; without a name, no click is
 * bound.
 */
#include "client/hud/PopupButton.h"

#include "client/popups/kit/Popups.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(PopupButton, Component);

void PopupButton::Awake() {
    if (!popup.empty()) Get<Button>()->OnClick([this] { Popups::Create(popup); });
}

}  // namespace Olvo
