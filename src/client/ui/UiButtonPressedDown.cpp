/*
 * Shifts nodes by movementDown when the button on this node is pressed, and back by as much when
 * the press ends.
 */
#include "client/ui/UiButtonPressedDown.h"

#include "client/ui/UiButton.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiButtonPressedDown, Component);

void UiButtonPressedDown::Awake() {
    if (UiButton* button = Get<UiButton>())
        subscriptions += button->OnPressed.Subscribe(
            [this](bool isPressed) { Move(float(isPressed ? -movementDown : movementDown)); });
}

void UiButtonPressedDown::Move(float distance) {
    // Added to the present offset, so no resting place is stored; this relies on presses and
    // releases coming in pairs.
    auto sink = [distance](Node& node) { node.SetOffset(node.Offset() + Vec2{0, distance}); };
    if (moveSelf) return sink(GetNode());
    for (Node* child : GetNode().Children()) sink(*child);
}

}  // namespace Olvo
