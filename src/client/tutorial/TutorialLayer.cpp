/*
 * Steers what lies over the game in the first play: arrow, finger, hint, fade and blocker. Steps
 * hand in functions rather than fixed places; LateUpdate asks the arrow's in each frame, while the
 * finger asks its own before each round. With no aim set, the arrow looks among the controls that
 * AddControl collected. ShownTouch reads the same state back as points to touch.
 */
#include "client/tutorial/TutorialLayer.h"

#include "client/farm/FarmUtil.h"
#include "client/tutorial/UiArrowPositionOnTutorial.h"
#include "client/ui/UiText.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(TutorialLayer, Component);

// --- Arrow and finger ----------------------------------------------------------------------

Vec2 TutorialLayer::FromFarm(Vec2 farmPoint) const {
    return GetNode().ToWorld(FarmUtil::WorldPointToLocalPointInRectangle(GetNode(), farmPoint));
}

void TutorialLayer::SetArrowPositionFromWorldPos(Aim farmAim) {
    // Wraps the farm aim instead of converting once, so the arrow keeps to its target when the
    // camera moves.
    aim = [this, farmAim]() -> std::optional<TutorialArrow::Spot> {
        const std::optional<TutorialArrow::Spot> spot = farmAim();
        if (!spot) return std::nullopt;
        const Vec2 middle = FromFarm(spot->middle);
        // The reach is converted as the distance between two points: if the middle lands at y 200
        // and the point above it at 260, it becomes 60.
        return TutorialArrow::Spot{middle, FromFarm(spot->middle + Vec2{0, spot->reach}).y - middle.y};
    };
}

void TutorialLayer::SetArrowScale(float scale) { tutorialArrow->GetNode().SetScale(scale); }

void TutorialLayer::HideTutorialArrow() {
    // With the aim gone, the next LateUpdate may put the arrow at a usable control.
    aim = nullptr;
    tutorialArrow->PointAt(std::nullopt);
    SetArrowScale(1);
}

void TutorialLayer::AddControl(UiArrowPositionOnTutorial& control) {
    // Clears out controls that are gone, and the one being added, so adding it again moves it to
    // the end without a duplicate.
    std::erase_if(controls, [&control](const auto& known) { return !known || known.Get() == &control; });
    controls.push_back(&control);
}

std::optional<TutorialArrow::Spot> TutorialLayer::UsableControl() const {
    // Searched from the back, so the latest control wins, but one that can't be used gives way to
    // an earlier one.
    for (auto control = controls.rbegin(); control != controls.rend(); ++control)
        if (*control && (*control)->CanBeUsed()) return (*control)->GetSpot();
    return std::nullopt;
}

// An aim that is set but yields nothing hides the arrow; the controls are not tried then.
void TutorialLayer::LateUpdate() { tutorialArrow->PointAt(aim ? aim() : UsableControl()); }

void TutorialLayer::SetFingerMove(TutorialGuide::Way way, const Sprite* carried) {
    tutorialGuide->Show(std::move(way), carried);
}

void TutorialLayer::HideTutorialGuide() {
    tutorialGuide->Hide();
    SetGuideMoveEace(Ease::Linear, Ease::Linear);
}

std::vector<Vec2> TutorialLayer::ShownTouch() const {
    // While the blocker is up a touch would be lost, so none is offered.
    if (blocker->IsActiveSelf()) return {};
    // The finger goes before the arrow, as a slide can't be told by one point.
    if (std::vector<Vec2> way = tutorialGuide->Points(); !way.empty()) return way;
    if (const auto& spot = tutorialArrow->Shown()) return {spot->middle};
    return {};
}

// --- Advice --------------------------------------------------------------------------------

void TutorialLayer::ShowHint(const char* key) {
    hintText->SetTextFromKey(key);
    // Stops a fade left over from HideHint, which would pull the alpha the other way.
    Tweens::Kill(hint);
    Tweens::Fade(hint, 1, 0.2f);
    hint->GetNode().SetScale(0.8f);
    Tweens::Scale(&hint->GetNode(), 1, 0.3f)->SetEase(Ease::OutBack);
}

void TutorialLayer::HideHint() {
    Tweens::Kill(hint);
    Tweens::Fade(hint, 0, 0.2f);
}

// --- The cover -----------------------------------------------------------------------------

Routine TutorialLayer::DoFade(float endValue) {
    const TweenRef fade = Tweens::Fade(fadeGroup, endValue, fadeTime);
    co_await WaitFor(fade);
}

Routine TutorialLayer::FadeIn() {
    // Switched on before the fade, or the cover would not be seen growing; FadeOut switches it off
    // only after its fade has ended.
    fadeGroup->GetNode().SetActive(true);
    co_await DoFade(1);
}

Routine TutorialLayer::FadeOut() {
    co_await DoFade(0);
    fadeGroup->GetNode().SetActive(false);
}

}  // namespace Olvo
