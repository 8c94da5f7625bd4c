/*
 * Moves a node's offset from where it stands to a target over a set time. Run records both ends,
 * and Advance then has to be called with the seconds passed for as long as the glide runs.
 */
#include "client/ui/TweenAnchorPosition.h"

namespace Olvo::SnapScroll {

float TweenAnchorPosition::EvaluateProgress(float t, Ease ease, float duration) {
    if (ease < Ease::Linear || ease > Ease::InOutCirc) return 0;
    return duration > 0 ? Eased(ease, t / duration) : 1;
}

void TweenAnchorPosition::Run(Node* newTransform, Vec2 newTo) {
    time = 0;
    isRunning = true;
    transform = newTransform;
    from = newTransform->Offset();
    to = newTo;
}

void TweenAnchorPosition::Advance(float seconds) {
    if (!isRunning || !transform) return;
    // The field itself is counted down, so a later Run waits only if delay is set again.
    if (delay > 0) {
        delay -= seconds;
        return;
    }
    time += seconds;
    if (time < duration) {
        transform->SetOffset(Lerp(from, to, EvaluateProgress(time, ease, duration)));
        return;
    }
    transform->SetOffset(to);
    if (loop == Loop::None) return Stop();
    // PingPong glides back from where the node is, while Loop jumps to the start.
    if (loop == Loop::PingPong) std::swap(from, to);
    transform->SetOffset(from);
    time = 0;
}

}  // namespace Olvo::SnapScroll
