/*
 * Declares the controller of the fishing scene, whose routines hand over to each other through a
 * single phase. Awake and Start set the game up, Begin opens it, and Quit or FinishGame closes it.
 * The nodes and components it works with are named in FIELDS.
 */
#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/fishing/NikakudoriService.h"

namespace Olvo {

class AnimationRoot;
class Button;
class GroupAlpha;
class MoveFishIconCreator;
class PopupManager;
class StageLayer;
class UiText;

// The pond: begins a fishing game and ends it. However it ends, it is settled on the farm.
class FishingScene : public Component {
public:
    void Awake() override;
    void Start() override;

private:
    // Moves forward only. Quitting and finishing are both accepted in PLAYING alone, so the
    // opening can't be interrupted and an ending can't start twice.
    enum class Phase { STARTING, PLAYING, ENDING };

    void InitBackHandler();
    void AskToQuit();
    Routine Begin();
    Routine Quit();
    Routine FinishGame(NikakudoriService::GameStatus status);
    Routine Perform(AnimationRoot* root, const char* clip);
    void GoBackScene() const;

    Ref<StageLayer> stageLayer;
    Ref<MoveFishIconCreator> moveFishIconCreator;
    Ref<UiText> stageNoText;
    Ref<PopupManager> popupManager;
    Ref<Button> closeButton;
    Ref<Node> overlayImage, angler;
    Ref<GroupAlpha> uiObjects;
    Ref<AnimationRoot> startOverAnimRoot, resultAnimRoot;
    // Set in Awake; Start and GoBackScene rely on it.
    bool isTestData = false;
    Phase phase = Phase::STARTING;
    FIELDS(FishingScene, stageLayer, moveFishIconCreator, stageNoText, popupManager, closeButton, overlayImage,
           uiObjects, startOverAnimRoot, resultAnimRoot, angler)
};

}  // namespace Olvo
