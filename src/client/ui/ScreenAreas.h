#pragma once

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

// A picture that is stretched to the sides of a very wide screen.
class UiWidePicture : public Component {
public:
    void Awake() override;

private:
    void Fit();
};

}  // namespace Olvo
