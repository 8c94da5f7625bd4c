#pragma once

#include <functional>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class GroupAlpha;
class Polyline;

// The fishing line between two tiles. It leaves a float at each bend, so that the bends can be counted.
class RemoveLine : public Component {
public:
    static constexpr float SPEED = 3600, FADE_DURATION = 0.5f;

    void Init(std::vector<Vec2> newPositions, std::function<void()> onReached);

    void Update() override;

private:
    float NextDistance() const { return (positions[index + 1] - positions[index]).Length(); }
    void DrawUpTo(Vec2 tip);
    void Reach();

    std::vector<Ref<Polyline>> strands;  // edge and core
    std::vector<Ref<Node>> floats;
    Ref<GroupAlpha> fade;
    std::vector<Vec2> positions;
    std::function<void()> OnReached;
    size_t index = 0;    // the last point that it has passed
    float distance = 0;  // from there
    FIELDS(RemoveLine, strands, floats, fade)
};

}  // namespace Olvo
