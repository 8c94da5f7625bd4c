#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiButton;

// Shows its button, which opens the bonus's popup, for as long as a decoration bonus runs.
class DecoBonusButton : public Component {
public:
    void Awake() override;
    void Update() override { SetActive(); }

private:
    void SetActive();

    Ref<UiButton> button;
    FIELDS(DecoBonusButton, button)
};

}  // namespace Olvo
