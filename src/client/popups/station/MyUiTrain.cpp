/*
 * Moves the train along x with a single tween, and derives wheels, locomotive and steam from that
 * x in RollTo. Arriving and DepartTrain differ only in direction, easing and the point at which
 * they join the run. TurnWithFadeOutIn swaps the containers while an overlay hides them.
 */
#include "client/popups/station/MyUiTrain.h"

#include <cmath>
#include <numbers>

#include "client/popups/station/UiLocomotive.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

namespace Olvo {

COMPONENT(MyUiTrain, UiTrain);

static constexpr float MOVE_X = 1200;
static constexpr float PUFF_DISTANCE = 60;

void MyUiTrain::Arriving(int timeLeft) {
    const float rest = GetNode().Position().x;
    // The present x is taken as the resting place. With 1500 ms left, 2500 ms count as elapsed.
    Run(rest + MOVE_X, rest, Ease::OutQuad, TIME - timeLeft);
}

void MyUiTrain::DepartTrain(int timeSince, std::function<void()> onComplete) {
    const float rest = GetNode().Position().x;
    Run(rest, rest + MOVE_X, Ease::InQuad, timeSince);
    // Run replaces the tween, so the callback can only be attached afterwards.
    run->OnComplete(std::move(onComplete));
}

void MyUiTrain::Run(float fromX, float toX, Ease ease, int elapsed) {
    run = Tweens::Value(this, fromX, toX, TIME / 1000.0f, [this](float x) { RollTo(x); })->SetEase(ease);
    run->Seek(float(elapsed) / 1000);
}

void MyUiTrain::RollTo(float x) {
    GetNode().SetPosition({x, GetNode().Position().y});
    locomotive->SetPositionX(x);
    // Distance over circumference, with the width as diameter: a wheel 40 wide turns once in about
    // 126 units.
    for (Node* wheel : carWheels) wheel->SetTurn(x * -360 / (wheel->Size().x * std::numbers::pi_v<float>));
    // Spaced by distance, so puffs come faster as the train speeds up; a long jump still gives
    // just one.
    if (std::abs(x - lastPuffX) < PUFF_DISTANCE) return;
    lastPuffX = x;
    Puff();
}

// It stays over the track while the train goes on.
void MyUiTrain::Puff() {
    Image* puff = CopyAs<Image>(puffTemplate, GetNode().Parent());
    if (!puff) return;
    Node* node = &puff->GetNode();
    node->SetWorldPosition(chimney->WorldPosition());
    Tweens::PositionY(node, node->Position().y + 40, 1);
    Tweens::Scale(node, 1.1f, 1)->SetEase(Ease::OutCubic);
    // The three tweens last one second each, so the puff can go when the fade ends.
    Tweens::Fade(puff, 0, 1)->SetEase(Ease::InQuad)->OnComplete([node] { node->Destroy(); });
}

void MyUiTrain::TurnWithFadeOutIn(std::shared_ptr<const ITrainService> service, UiTrainContainer::Behavior behavior) {
    // An arrival still under way is finished first, so the train stands at rest.
    if (run) run->Complete();
    Node* overlay = &overlayImage->GetNode();
    // Cancels the train's own offset: at x 300 the overlay goes to -300.
    const auto coverTrack = [this, overlay] { overlay->SetPosition({-GetNode().Position().x, overlay->Position().y}); };
    overlay->SetActive(true);
    overlayImage->color.a = 0;
    coverTrack();
    // Runs when the overlay is fully opaque; the offset is taken again because it depends on where
    // the train then stands.
    const auto turn = [this, service, behavior, coverTrack] {
        Turn();
        SetupContainers(*service, behavior);
        coverTrack();
    };
    Tweens::Sequence(this)
        ->Append(Tweens::Fade(overlayImage, 1, 0.4f)->SetEase(Ease::OutCubic))
        ->AppendCall(turn)
        ->Append(Tweens::Fade(overlayImage, 0, 1)->SetEase(Ease::InCubic))
        ->OnComplete([overlay] { overlay->SetActive(false); });
}

}  // namespace Olvo
