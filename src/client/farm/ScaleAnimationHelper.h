#pragma once

#include "engine/scene/Geometry.h"
#include "engine/scene/Tween.h"

namespace Olvo {

// The little jump of a thing that was touched.
class ScaleAnimationHelper {
public:
    ScaleAnimationHelper() = default;
    ScaleAnimationHelper(Node* transform, float moveY) : transform(transform), moveY(moveY) {}

    void Play();  // nothing while it still jumps
    void Kill();  // stands again as before

private:
    Ref<Node> transform;
    float moveY = 0;
    TweenRef actionSequence;
};

}  // namespace Olvo
