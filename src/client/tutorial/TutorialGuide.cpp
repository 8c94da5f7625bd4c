/*
 * Plays a finger's slide in rounds, each a tween sequence built by DoGuideMove. Update starts a
 * round when none is running and asks the Way for its points each time, so a round follows what is
 * left to do. Show and Hide both drop the round under way.
 */
#include "client/tutorial/TutorialGuide.h"

#include <utility>

#include "engine/draw/GroupAlpha.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Pointers.h"

namespace Olvo {

COMPONENT(TutorialGuide, Component);

void TutorialGuide::Show(Way newWay, const Sprite* carried) {
    // Ends the old round first, or the finger would finish the former way before taking the new
    // one.
    Hide();
    way = std::move(newWay);
    carriedImage->GetNode().SetActive(carried);
    if (carried) carriedImage->SetSprite(carried);
    GetNode().SetActive(true);
}

void TutorialGuide::Hide() {
    way = nullptr;
    if (round) std::exchange(round, nullptr)->Kill();
    hand->alpha = 0;
    GetNode().SetActive(false);
}

void TutorialGuide::Update() {
    // Any touch breaks the round off and hides the hand; once all are lifted, a fresh round starts
    // from the first point.
    if (Pointers::DownCount() > 0) {
        if (round) std::exchange(round, nullptr)->Kill();
        hand->alpha = 0;
        return;
    }
    if (round && round->IsRunning()) return;
    // Without points no round begins, and the Way is asked again in the next frame.
    if (const std::vector<Vec2> points = Points(); !points.empty()) round = DoGuideMove(points);
}

// It comes down on the first point, passes the others, and is lifted.
TweenRef TutorialGuide::DoGuideMove(const std::vector<Vec2>& points) {
    constexpr float LIFTED = 1.25f, DIP = 0.25f, FIRST_STRETCH = 1, STRETCH = 0.4f, REST = 0.5f;
    Node* node = &hand->GetNode();
    node->SetWorldPosition(points.front());
    finger->SetScale(LIFTED);
    const TweenRef move = Tweens::Sequence(this);
    move->Append(Tweens::Fade(hand, 1, DIP))->Join(Tweens::Scale(finger, 1, DIP));
    // A single point gives a tap on the spot, without any slide.
    if (points.size() > 1) {
        // X and Y are tweened apart, each with its own ease, which can bend the path. They work on
        // local positions, hence the conversion.
        const Vec2 next = node->Parent()->ToLocal(points[1]);
        move->Append(Tweens::PositionX(node, next.x, FIRST_STRETCH)->SetEase(moveXEace));
        move->Join(Tweens::PositionY(node, next.y, FIRST_STRETCH)->SetEase(moveYEace));
    }
    for (size_t i = 2; i < points.size(); i++)
        move->Append(Tweens::WorldPosition(node, points[i], STRETCH)->SetEase(Ease::InOutSine));
    // Three points make a round of 0.25 + 1 + 0.4 + 0.5 + 0.25 = 2.4 seconds.
    move->AppendInterval(REST);
    return move->Append(Tweens::Fade(hand, 0, DIP))->Join(Tweens::Scale(finger, LIFTED, DIP));
}

}  // namespace Olvo
