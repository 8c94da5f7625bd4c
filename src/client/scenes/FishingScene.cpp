/*
 * Runs one fishing game from its opening animation to the change of scene. Start asks for the game
 * service and hands it to the board and to the icon creator, and Begin plays the opening before it
 * sets the phase to PLAYING. From there either Quit or FinishGame ends the game, and the phase
 * keeps the two from both running. Both end in GoBackScene, which picks the scene to load.
 */
#include "client/scenes/FishingScene.h"

#include <memory>

#include "client/fishing/MoveFishIconCreator.h"
#include "client/fishing/StageLayer.h"
#include "client/popups/kit/PopupInstraction.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/scenes/GameInitializer.h"
#include "client/scenes/TimeoutAndNotificationScheduler.h"
#include "client/sound/SeType.h"
#include "client/ui/BackKeyHandlers.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiText.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Button.h"
#include "rules/fishing/FishingService.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(FishingScene, Component);

// Without the normal start the services are not there, so Awake and Start both leave at once. A
// test game gets no scheduler, and so neither a timeout nor reminders.
void FishingScene::Awake() {
    if (!GameInitializer::IsInitialize()) return;
    isTestData = FishingService::IsTestGame();
    closeButton->OnClick([this] { AskToQuit(); });
    InitBackHandler();
    if (!isTestData) GetNode().Add<TimeoutAndNotificationScheduler>();
}

// Asked from the last to the first.
void FishingScene::InitBackHandler() {
    auto* backKey = Get<BackKeyHandlers>();
    // Added first and so asked last: the question about quitting comes up only when neither a
    // blocker nor a popup took the key.
    backKey->AddHandler([this] {
        AskToQuit();
        return true;
    });
    backKey->AddHandler([this] { return popupManager->OnBackKeyDown(); });
    backKey->AddHandler(BlockLayer::OnBackKeyDown);
}

void FishingScene::Start() {
    if (!GameInitializer::IsInitialize()) return;
    const std::shared_ptr<NikakudoriService> service = FishingService::CreateGameService();
    // With no game to play the scene is left again before the board or the icon creator is set up.
    if (!service) return GoBackScene();
    stageLayer->Init(service,
                     [this](Vec2 position, auto status) { moveFishIconCreator->OnTileRemoved(position, status); });
    moveFishIconCreator->Init(*service, [this](auto status) { StartRoutine(FinishGame(status)); });
    stageNoText->SetTextFromKey("fishing_game_stage_label", service->StageNo());
    StartRoutine(Begin());
}

Routine FishingScene::Begin() {
    // Hiding the cover any earlier would come before it is there.
    co_await NextFrame();  // the cover comes with the scene's first frame
    BlockLayer::HideProgressBlocker();
    co_await Perform(startOverAnimRoot, "start");
    uiObjects->GetNode().SetActive(true);
    // Made active at alpha 0 and then faded in over 0.2 seconds, so that the controls don't pop up
    // at full strength.
    uiObjects->alpha = 0;
    Tweens::Fade(uiObjects, 1, 0.2f);
    overlayImage->SetActive(false);
    phase = Phase::PLAYING;
}

// Shows the root, plays the clip, waits frame by frame until it stops and hides the root again.
// Callers await it, so what follows the call happens after the clip.
Routine FishingScene::Perform(AnimationRoot* root, const char* clip) {
    root->GetNode().SetActive(true);
    root->Play(clip, 1);
    while (root->IsPlaying()) co_await NextFrame();
    root->GetNode().SetActive(false);
}

void FishingScene::AskToQuit() {
    if (phase != Phase::PLAYING) return;
    const auto quit = [this] {
        // Asked again because the game can end while the popup is open; a late tap then only
        // closes the popup and starts no second ending.
        if (phase == Phase::PLAYING) StartRoutine(Quit());
        return true;
    };
    popupManager->CreateTextPopupFromKey("fishing_game_quit_message", quit, "fishing_game_quit_button",
                                         PopupManager::PopupCloseType::CANCEL_BUTTON);
}

Routine FishingScene::Quit() {
    // Set before the first wait, so that a result which comes during the closing animation is
    // turned away by FinishGame.
    phase = Phase::ENDING;
    overlayImage->SetActive(true);
    BlockLayer::ActiveTransparentBlocker();
    co_await Perform(startOverAnimRoot, "over");
    GoBackScene();
}

// The board has raised the blocker with the deciding pair.
Routine FishingScene::FinishGame(NikakudoriService::GameStatus status) {
    // Ignores a result that comes after the player has quit, or a second one; otherwise two
    // routines would each load a scene.
    if (phase != Phase::PLAYING) co_return;
    phase = Phase::ENDING;
    if (status == NikakudoriService::GameStatus::SUCCEEDED) {
        PlaySe(SeType::FISHING_GAME_CLEAR);
        angler->GetBelow<AnimationRoot>()->Play("cheer_l", 0);
        co_await Perform(resultAnimRoot, "clear");
    } else {
        PlaySe(SeType::FISHING_GAME_OVER);
        co_await Perform(resultAnimRoot, "failed");
        // The blocker has to go before the popup, which waits for the player to close it. After a
        // win nothing is asked, so it stays up until the scene changes.
        BlockLayer::HideTransparentBlocker();
        const auto closed = std::make_shared<PopupInstraction>(Popups::Tell("fishing_game_failed_message"));
        co_await WaitFor(closed);
    }
    GoBackScene();
}

void FishingScene::GoBackScene() const {
    // A test game, or a player whose userId is still 0, has no farm to return to and goes to the
    // title.
    const bool hasFarm = !isTestData && CoreDataService::GetEntity()->userId != 0;
    if (hasFarm) BlockLayer::LoadMainScene();
    else BlockLayer::LoadTitleScene();
}

}  // namespace Olvo
