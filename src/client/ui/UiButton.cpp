/*
 * Plays a sound on a click and turns changes of state into events, raised only when being disabled
 * or pressed begins or ends.
 */
#include "client/ui/UiButton.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiButton, Button);

void UiButton::Awake() {
    Button::Awake();
    OnClick([this] { PlaySe(); });
}

void UiButton::StateChanged(State state) {
    // Going from PRESSED to DISABLED raises both: OnDisabled with true, then OnPressed with false.
    const State before = std::exchange(previousState, state);
    if ((before == State::DISABLED) != (state == State::DISABLED)) OnDisabled.Raise(state == State::DISABLED);
    if ((before == State::PRESSED) != (state == State::PRESSED)) OnPressed.Raise(state == State::PRESSED);
}

}  // namespace Olvo
