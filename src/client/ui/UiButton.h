#pragma once

#include "client/sound/SeType.h"
#include "engine/ui/Button.h"

namespace Olvo {

// The game's button: it sounds, and tells companions on its node how it looks.
class UiButton : public Button {
public:
    Event<bool> OnDisabled;
    Event<bool> OnPressed;

    void PlaySe() const { Olvo::PlaySe(seType); }

    void Awake() override;

protected:
    void StateChanged(State state) override;

private:
    SeType seType = SeType::COMMON_OK;
    State previousState = State::NORMAL;
    FIELDS(UiButton, seType)
};

}  // namespace Olvo
