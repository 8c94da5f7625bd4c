#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Keeps clear of the notches and round corners of the screen.
class UiSafeArea : public Component {
public:
    void Awake() override;

private:
    void Fit();
};

// As large as the whole logical screen.
class UiCanvasArea : public Component {
public:
    void Awake() override;

private:
    void Fit();
};

// The landscape of the title. It stands on the lower edge of a tall screen, with more sky above it. All copies move in
// step, so that one can cover another unnoticed.
class UiLandscape : public Component {
public:
    void Awake() override;
    void Update() override { FallInStep(); }

private:
    void Fit();
    void FallInStep();

    Ref<Node> stage, front;
    FIELDS(UiLandscape, stage, front)
};

}  // namespace Olvo
