/*
 * Places the arrow at a spot given anew in each frame, picks the side it points from, and lets it
 * pop up when the target changes.
 */
#include "client/tutorial/TutorialArrow.h"

#include <algorithm>

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(TutorialArrow, Component);

void TutorialArrow::PointAt(const std::optional<Spot>& spot) {
    constexpr float ELSEWHERE = 60;  // nothing moves so far in a frame
    // A small shift is the same thing moving; a jump of more than 60, or a first spot, replays the
    // pop.
    const bool isNew = spot && (!shown || (spot->middle - shown->middle).Length() > ELSEWHERE);
    shown = spot;
    Node& node = GetNode();
    node.SetActive(spot.has_value());
    if (!spot) return;

    node.SetWorldPosition(spot->middle);
    const Rect screen = node.Parent()->LocalRect();
    const float y = node.Position().y;
    const bool isAbove = !spot->fromBelow && y + spot->reach + room <= screen.max.y;
    // Below, the tip is pulled in to keep room to hop: with y -450, room 40 and a screen from
    // -500, at most 10 are left.
    tip->SetPosition({0, isAbove ? spot->reach : -std::min(spot->reach, y - room - screen.min.y)});
    tip->SetTurn(isAbove ? 0 : 180);
    if (!isNew) return;
    Tweens::Kill(tip);
    tip->SetScale(0.3f);
    Tweens::Scale(tip, 1, 0.25f)->SetEase(Ease::OutBack);
}

}  // namespace Olvo
