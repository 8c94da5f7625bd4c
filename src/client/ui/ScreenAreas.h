#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

// Keeps clear of the notches and round corners of the screen.
class UiSafeArea : public Component {
public:
    void Awake() override;
};

// As large as the whole logical screen.
class UiCanvasArea : public Component {
public:
    void Awake() override;
};

}  // namespace Olvo
