#pragma once

#include "client/sound/SeType.h"
#include "engine/ui/Toggle.h"

namespace Olvo {

// The game's toggle. In a group only the one that goes on sounds.
class UiToggle : public Toggle {
public:
    Event<bool> OnPressed;

    void Awake() override;

protected:
    void StateChanged(State state) override;

private:
    SeType seType = SeType::COMMON_OK;
    State previousState = State::NORMAL;
    FIELDS(UiToggle, seType)
};

}  // namespace Olvo
