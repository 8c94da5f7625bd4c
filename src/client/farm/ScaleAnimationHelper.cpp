/*
 * Lifts and enlarges a node for a moment, then puts it back. Position and scale are noted at the
 * start, and both the tween and its end work from those.
 */
#include "client/farm/ScaleAnimationHelper.h"

#include "engine/scene/Node.h"

namespace Olvo {

constexpr float ANIME_TIME = 0.15f;
constexpr float MAX_SCALE = 1.15f;

// The whole jump is one tween, so that its end puts back place and size together.
void ScaleAnimationHelper::Play() {
    // A second start in mid-jump would take the raised place as the resting one, and the node
    // would drift.
    if (!transform || (actionSequence && actionSequence->IsRunning())) return;
    const Vec2 place = transform->Position(), scale = transform->Scale();
    const Ref<Node> node = transform;
    actionSequence = Tweens::Value(node, 0, 1, ANIME_TIME, [node, place, scale, lift = moveY](float t) {
        // Computed from the start values rather than added up: at t = 0.5 the lift is half and the
        // scale 1.075.
        node->SetPosition(place + Vec2{0, lift * t});
        node->SetScale(scale * Lerp(1.0f, MAX_SCALE, t));
    });
    actionSequence->SetEase(Ease::Linear)->SetLoops(2, LoopKind::BACK_AND_FORTH);
    actionSequence->OnKill([node, place, scale] {
        // The node may have gone before its tween.
        if (!node) return;
        node->SetPosition(place);
        node->SetScale(scale);
    });
}

void ScaleAnimationHelper::Kill() {
    if (actionSequence) actionSequence->Kill();
    actionSequence = nullptr;
}

}  // namespace Olvo
