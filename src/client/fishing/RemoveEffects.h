#pragma once

#include <functional>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class AnimationRoot;
class RemoveLine;

// A pair is taken: the line runs from one tile to the other, then both twinkle.
class RemoveEffects : public Component {
public:
    void Init(const std::vector<Vec2>& positions, std::function<void()> onFinished);

private:
    void Twinkle(AnimationRoot& root);

    Ref<AnimationRoot> root1, root2;
    Ref<RemoveLine> line;
    int endCount = 2;
    FIELDS(RemoveEffects, root1, root2, line)
};

}  // namespace Olvo
