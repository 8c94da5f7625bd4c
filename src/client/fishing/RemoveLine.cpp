/*
 * Draws a line that grows along a list of points at constant speed. Update moves the tip and shows
 * a float at each bend; at the last point the line starts to fade and the callback runs.
 */
#include "client/fishing/RemoveLine.h"

#include <algorithm>
#include <utility>

#include "base/Clock.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/draw/Polyline.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(RemoveLine, Component);

void RemoveLine::Init(std::vector<Vec2> newPositions, std::function<void()> onReached) {
    positions = std::move(newPositions);
    OnReached = std::move(onReached);
    DrawUpTo(positions[0]);
}

// One bend in a frame at most, however long the frame was.
void RemoveLine::Update() {
    if (index + 1 >= positions.size()) return;
    distance += Clock::DeltaTime() * SPEED;
    if (distance > NextDistance()) {
        if (index + 2 == positions.size()) return Reach();
        // The overshoot carries into the next stretch: 100 travelled on a stretch of 78 leaves 22.
        // If that exceeds the next stretch too, the tip is held at its end until the following
        // frame.
        distance -= NextDistance();
        floats[index]->SetPosition(positions[index + 1]);
        floats[index]->SetActive(true);
        index++;
    }
    DrawUpTo(Lerp(positions[index], positions[index + 1], std::min(distance / NextDistance(), 1.0f)));
}

void RemoveLine::DrawUpTo(Vec2 tip) {
    std::vector<Vec2> points(positions.begin(), positions.begin() + ptrdiff_t(index) + 1);
    points.push_back(tip);
    for (Polyline* strand : strands) strand->SetPoints(points);
}

void RemoveLine::Reach() {
    DrawUpTo(positions.back());
    // This makes Update return early from now on, so the callback runs once.
    index++;
    Tweens::Fade(fade, 0, FADE_DURATION)->SetEase(Ease::InCubic);  // it stays long enough to be read
    OnReached();
}

}  // namespace Olvo
