/*
 * Passes on the button's own `categoryType` when its toggle is switched on, and ignores switching
 * off.
 */
#include "client/popups/decos/CategoryButton.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Toggle.h"

namespace Olvo {

COMPONENT(CategoryButton, Component);

void CategoryButton::Init(std::function<void(int)> onSelected) {
    subscriptions += Get<Toggle>()->OnChanged.Subscribe([this, onSelected](bool isOn) {
        if (isOn) onSelected(categoryType);
    });
}

}  // namespace Olvo
