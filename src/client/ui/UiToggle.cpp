#include "client/ui/UiToggle.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiToggle, Toggle);

void UiToggle::Awake() {
    Toggle::Awake();
    subscriptions += OnChanged.Subscribe([this](bool on) {
        if (on || !GetGroup()) PlaySe(seType);
    });
}

void UiToggle::StateChanged(State state) {
    const State before = std::exchange(previousState, state);
    if ((before == State::PRESSED) != (state == State::PRESSED)) OnPressed.Raise(state == State::PRESSED);
}

}  // namespace Olvo
