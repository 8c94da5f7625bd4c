#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "base/Fields.h"
#include "client/tutorial/TutorialArrow.h"
#include "client/tutorial/TutorialGuide.h"
#include "engine/scene/SceneSingleton.h"

namespace Olvo {

class GroupAlpha;
class UiArrowPositionOnTutorial;
class UiText;

// What the first play shows above the game: an arrow, a finger, a line of advice, and two covers. It knows no script.
// Places are points of the screen's world, and are asked for anew while they are shown: things move, windows change.
class TutorialLayer : public SceneSingleton<TutorialLayer> {
public:
    using Aim = std::function<std::optional<TutorialArrow::Spot>()>;

    // Without an aim of its own the arrow stands at the control that can be used now, if there is one.
    void SetArrowPositionFromScreenPos(Aim newAim) { aim = std::move(newAim); }
    void SetArrowPositionFromWorldPos(Aim farmAim);
    void SetArrowScale(float scale);  // until it is hidden
    void HideTutorialArrow();
    void AddControl(UiArrowPositionOnTutorial& control);  // of several the last one is meant

    void SetFingerMove(TutorialGuide::Way way, const Sprite* carried = nullptr);
    void SetGuideMoveEace(Ease moveXEace, Ease moveYEace) { tutorialGuide->SetMoveEace(moveXEace, moveYEace); }
    void HideTutorialGuide();  // its eases are linear again

    void ShowHint(const char* key);
    void HideHint();

    Routine FadeIn();
    Routine FadeOut();
    void SetBlockerActive(bool active) { blocker->SetActive(active); }

    Vec2 FromFarm(Vec2 farmPoint) const;
    std::vector<Vec2> ShownTouch() const;  // one point to tap, several to slide along, or none

    void LateUpdate() override;

private:
    std::optional<TutorialArrow::Spot> UsableControl() const;
    Routine DoFade(float endValue);

    Ref<GroupAlpha> fadeGroup;
    float fadeTime = 0.5f;
    Ref<TutorialArrow> tutorialArrow;
    Ref<TutorialGuide> tutorialGuide;
    Ref<Node> blocker;
    Ref<GroupAlpha> hint;
    Ref<UiText> hintText;
    Aim aim;
    std::vector<Ref<UiArrowPositionOnTutorial>> controls;
    FIELDS(TutorialLayer, fadeGroup, fadeTime, tutorialArrow, tutorialGuide, blocker, hint, hintText)
};

}  // namespace Olvo
