#include "engine/ui/Button.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Button, Selectable);

void Button::Click() {
    if (IsLive() && IsInteractable()) Clicked();
}

void Button::Clicked() {
    const std::vector<Handler> asTheyStand = handlers;  // one may change them, or destroy the button
    for (const Handler& handler : asTheyStand) handler();
}

}  // namespace Olvo
