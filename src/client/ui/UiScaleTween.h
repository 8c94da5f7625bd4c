#pragma once

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Tween;

// One soft pulse: larger, a little smaller, back.
class UiScaleTween : public Component {
public:
    void DoScaleTween();

    void Awake() override;
    void Start() override;

private:
    bool doOnStart = false;
    float totalTime = 0.6f, maxScale = 1.02f;
    OptRef<Node> objectToBeScaled;  // else its own node
    Vec2 originalScale;
    std::shared_ptr<Tween> sequence;
    FIELDS(UiScaleTween, doOnStart, totalTime, maxScale, objectToBeScaled)
};

}  // namespace Olvo
