/*
 * Declares a tween that its owner sets up through public fields, starts with Run and drives with
 * Advance.
 */
#pragma once

#include "engine/scene/Ease.h"
#include "engine/scene/Node.h"

namespace Olvo::SnapScroll {

enum class Loop { None = 0, Loop = 1, PingPong = 2 };
ENUM_NAMES(Loop, None, Loop, PingPong)

// The glide of a paged view.
class TweenAnchorPosition {
public:
    // In seconds. With a duration of 0 the first Advance after the delay puts the node on its
    // target.
    float duration = 0.5f, delay = 0;
    Ease ease = Ease::OutQuart;
    Loop loop = Loop::None;

    void Run(Node* newTransform, Vec2 newTo);
    void Stop() { isRunning = false; }
    void Advance(float seconds);
    bool IsRunning() const { return isRunning; }

    // Gives 0 for an ease outside the known range, and otherwise 1 for a duration that is not
    // positive.
    static float EvaluateProgress(float t, Ease ease, float duration);

private:
    bool isRunning = false;
    float time = 0;
    Ref<Node> transform;
    Vec2 from, to;
};

}  // namespace Olvo::SnapScroll
