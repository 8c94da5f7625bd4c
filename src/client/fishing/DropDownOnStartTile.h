#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Falls into its place when the game begins, each at a moment of its own.
class DropDownOnStartTile : public Component {
public:
    static constexpr float MOVE_DURATION = 0.7f, MAX_DELAY = 3, HEIGHT = 630;

    void Start() override;

private:
    float maxDelay = MAX_DELAY;
    FIELDS(DropDownOnStartTile, maxDelay)
};

}  // namespace Olvo
