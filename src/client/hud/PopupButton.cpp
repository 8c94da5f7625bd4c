#include "client/hud/PopupButton.h"

#include "client/popups/kit/NotYet.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(PopupButton, Component);

void PopupButton::Awake() {
    if (!popup.empty()) Get<Button>()->OnClick([this] { NotYet::Show(popup); });
}

}  // namespace Olvo
