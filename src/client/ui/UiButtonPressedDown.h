#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// What stands on the button, or the button itself, sinks while it is pressed.
class UiButtonPressedDown : public Component {
public:
    void Awake() override;

private:
    void Move(float distance);

    int32_t movementDown = 6;
    bool moveSelf = false;
    FIELDS(UiButtonPressedDown, movementDown, moveSelf)
};

}  // namespace Olvo
