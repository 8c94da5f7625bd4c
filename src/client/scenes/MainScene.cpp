/*
 * Runs the farm's scene from the copy of the farm template to the last message of the start. Init
 * sets the network callbacks, copies the farm and wires the popups and the back key. When the farm
 * reports that it is ready, OnFarmReady picks one of three roads: back from fishing, the tutorial,
 * or a normal start. The last two can meet in ShowPopupCoro, which locks touches while
 * TellWhatIsNew goes through its steps. isRunning lets Update drive the timed services, and
 * isSettled marks the end of the telling.
 */
#include "client/scenes/MainScene.h"

#include "base/DateTimeUtil.h"
#include "client/assets/WebImageTextureManager.h"
#include "client/farm/FarmManager.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/TouchManager.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/hud/LevelButton.h"
#include "client/hud/MainUi.h"
#include "client/popups/boxes/WaitForShowLoginBonusPopup.h"
#include "client/popups/fishing/FishingPopup.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/hub/ServerResourceUpdatedHandler.h"
#include "client/popups/kit/DownloadHandler.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/PopupInstraction.h"
#include "client/popups/kit/PopupManager.h"
#include "client/popups/kit/WebViewPopup.h"
#include "client/scenes/NotificationManager.h"
#include "client/scenes/TimeoutAndNotificationScheduler.h"
#include "client/shop/OfferwallManager.h"
#include "client/talk/WaitForCharaTalk.h"
#include "client/tutorial/TutorialLayer.h"
#include "client/tutorial/TutorialRunner.h"
#include "client/ui/BackKeyHandlers.h"
#include "client/ui/BlockLayer.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/TimedServices.h"
#include "rules/boxes/InboxService.h"
#include "rules/boxes/LoginBonusService.h"
#include "rules/fishing/FishingService.h"
#include "rules/login/NoticeSiteService.h"
#include "rules/master/MasterRecords.h"
#include "rules/net/ApiResponseError.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/station/StationService.h"
#include "rules/talk/StoryService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(MainScene, Component);

MainPopupManager* MainScene::GetMainPopupManager() {
    const MainScene* scene = Instance();
    return scene ? scene->mainPopupManager.Get() : nullptr;
}

void MainScene::Init() {
    // The network side keeps these callbacks in static places that can outlast the scene, so they
    // hold Refs and test them before use instead of capturing a bare this.
    const Ref<MainScene> self = this;
    const auto onError = [self](const ApiResponseError& error) {
        if (self) self->OnNetworkError(error);
    };
    const Ref<ServerResourceUpdatedHandler> updated = mainPopupManager->Get<ServerResourceUpdatedHandler>();
    NetworkManager::OnBatchError = onError;
    const auto onUpdated = [updated] {
        if (updated) updated->OnServerResourceUpdated();
    };
    // The third callback answers true once this scene is gone or the way to the title has begun.
    NetworkManagerHandler::Init({onError, onUpdated, [self] { return !self || BlockLayer::IsToTitle(); }});

    auto* farmManager = CopyAs<FarmManager>(farmTemplate);
    // Until the farm calls this, the cover stays up and Update does nothing, as both wait for
    // OnFarmReady.
    farmManager->OnInitialized = [self] {
        if (self) self->OnFarmReady();
    };
    InitUiEvent();
    InitBackHandler();
    NotificationManager::ClearAllNotifications();
}

void MainScene::InitUiEvent() {
    PopupManager& stack = mainPopupManager->GetPopupManager();
    subscriptions += stack.OnPopupShown.Subscribe([this](UiPopupBase& popup) {
        // A popup over a friend's farm, or before there is a farm, leaves the farm and the main UI
        // as they are.
        if (!FarmManager::Instance() || FarmManager::IsFriendFarm()) return;
        if (!popup.preventResetFarm) FarmManager::PlayerFarm()->FarmReset();
        mainUi->PopupVisibleChanged(true);
    });
    subscriptions += stack.OnAllHidden.Subscribe([this](bool isEmpty) {
        if (!isEmpty) return;
        mainUi->PopupVisibleChanged(false);
        // Before isSettled the level-up belongs to step 5 of TellWhatIsNew; a check here could
        // bring it up between the earlier steps, whose popups also end in this event.
        if (isSettled) levelButton->CheckLevelUp();  // experience that no icon brought: a catch, numbers fetched anew
    });
    subscriptions +=
        farmUi->ModeChanged.Subscribe([this](FarmUi::FarmUiMode mode) { mainUi->FarmUiModeChanged(mode); });
}

// Asked from the last to the first.
void MainScene::InitBackHandler() {
    auto* backKey = Get<BackKeyHandlers>();
    // Added first and so asked last: the title is loaded only when no blocker, popup, farm UI or
    // farm reset took the key. It returns true during the tutorial too, where the key then does
    // nothing.
    backKey->AddHandler([] {
        if (!TutorialService::IsProcessing()) BlockLayer::LoadTitleScene();
        return true;
    });
    // The null check makes this false while there is no farm, and the key goes on to the handler
    // above.
    backKey->AddHandler([] { return FarmManager::PlayerFarm() && FarmManager::PlayerFarm()->FarmReset(); });
    backKey->AddHandler([this] { return farmUi->OnBackKeyDown(); });
    backKey->AddHandler([this] { return mainPopupManager->GetPopupManager().OnBackKeyDown(); });
    backKey->AddHandler(BlockLayer::OnBackKeyDown);
}

void MainScene::OnFarmReady() {
    // Stage data from a fishing game comes before everything else. That road leaves before the
    // cover is hidden, because the cover has to stay until the popup has its points.
    if (FishingService::ExistsStageData()) return ReturnFromFishing();
    BlockLayer::HideProgressBlocker();
    isRunning = true;
    StartRoutine(TutorialService::IsProcessing() ? DoTutorial() : ShowPopupCoro());
}

// The covers go after a failure too: its popup lies under them.
Routine MainScene::DoTutorial() {
    // Makes TellWhatIsNew leave out the news and the interstitial when this same scene goes on to
    // it.
    isFirstDay = true;
    co_await TutorialRunner::Start(tutorialLayer);
    const auto onError = [this](const ApiResponseError& error) { mainPopupManager->ShowNetworkError(error); };
    const auto createDownloadHandler = [this] {
        return std::make_unique<TutorialDownloadHandler>(mainPopupManager->GetPopupManager());
    };
    BlockLayer::ActiveBlocker();
    co_await TutorialRunner::Finish(onError, createDownloadHandler);
    BlockLayer::HideBlocker();
    BlockLayer::HideProgressBlocker();
    // If the tutorial still counts as running after Finish, the start's messages are left out and
    // isSettled stays false.
    if (!TutorialService::IsProcessing()) co_await ShowPopupCoro();
}

// Nothing is told again. The cover stays until the catch can be shown.
void MainScene::ReturnFromFishing() {
    // This road never reaches ShowPopupCoro, so both flags are set here: one for Update, the other
    // for the level-up check when the popups close.
    isRunning = isSettled = true;
    if (FishingPopup* popup = MainPopupManager::ShowFishingPopup())
        popup->ReceivePoints(BlockLayer::HideProgressBlocker);
}

// The farm takes no taps until all has been told; it can be looked at.
Routine MainScene::ShowPopupCoro() {
    tutorialLayer->GetNode().Destroy();
    // Taps on the farm and on the main UI are locked separately, and both locks are undone only
    // after the telling. A step that never ended would leave the player locked out, so each step
    // must finish on failure too.
    FarmManager::TouchMgr()->SetEnabled(TouchManager::Category::PLAYER_FARM, false);
    mainUi->SetTouchable(false);
    // Lets the cover fade out before the first message appears.
    co_await Seconds(BlockLayer::FADE_SECONDS);
    co_await TellWhatIsNew();
    mainUi->SetTouchable(true);
    FarmManager::TouchMgr()->SetEnabled(TouchManager::Category::PLAYER_FARM, true);
    isSettled = true;
}

// The steps of the start. Each ends when what it has shown is closed, and at once when it has nothing to show.
Routine MainScene::TellWhatIsNew() {
    // 1. News; to a newcomer everything is, so they wait for the next start
    if (!isFirstDay) co_await ShowNoticeWebViewOnStartUp();

    // 2. The farm's interstitial
    if (!isFirstDay) co_await ShowOfferwallAnnounce1();

    // 3. Login bonuses
    co_await LoadLoginBonus();

    // 4. Talks that were missed
    co_await StartCharaTalk();

    // 5. A level-up that is due
    co_await levelButton->StartupCoroutine();

    // 6. Trains that wait to come in
    StationService::ArrivePendingTrains();
}

Routine MainScene::ShowNoticeWebViewOnStartUp() {
    const auto notice = std::make_shared<NoticeSiteService>();
    co_await notice->Request();
    using Status = NoticeSiteService::NoticeSiteDisplayStatus;
    // NO_NEED ends the step without a popup. Any other status opens one, and only MODIFIED passes
    // true to it.
    if (notice->Status == Status::NO_NEED) co_return;
    PopupManager& popups = mainPopupManager->GetPopupManager();
    const auto closed =
        std::make_shared<PopupInstraction>(popups.CreateNoticeWebviewPopup(notice->Status == Status::MODIFIED));
    co_await WaitFor(closed);
}

Routine MainScene::LoadLoginBonus() {
    // The list is taken once, but popups stay open for as long as the player likes. Each bonus is
    // therefore checked again with a fresh time just before its turn.
    const std::vector<Rec<UserData::LoginBonus>> bonuses = LoginBonusService::GetUnreceivedLoginBonus();
    for (const Rec<UserData::LoginBonus>& bonus : bonuses) {
        if (!LoginBonusService::IsUnreceived(*bonus, DateTimeUtil::DeviceUnixTime())) continue;  // it ended meanwhile
        bool isAccepted = false;
        co_await WaitForShowLoginBonusPopup(bonus, isAccepted);
        // Ends this step alone, without the refresh of the inbox below; TellWhatIsNew still goes
        // on to the talks.
        if (!isAccepted) co_return;  // the error leads to the title; the others are claimed after the next login
    }
    // One refresh after the loop serves all the bonuses, and none is made when the list was empty
    // from the start.
    if (!bonuses.empty()) InboxService::ForceRefresh();
}

Routine MainScene::ShowOfferwallAnnounce1() {
    // The callback and the routine share the flag, so a callback that comes after the scene has
    // ended still writes to live memory.
    const auto isDone = std::make_shared<bool>(false);
    OfferwallManager::ShowPlacement(OfferwallManager::PlacementType::F1, [isDone] { *isDone = true; });
    while (!*isDone) co_await NextFrame();
}

Routine MainScene::StartCharaTalk() {
    // A list of its own, taken before the first story plays, so talks that become read on the way
    // don't disturb the loop.
    const std::vector<const Master::CharaTalk*> talks = StoryService::GetUnreadCharaTalk();
    for (const Master::CharaTalk* talk : talks) co_await PlayStory(talk->groupId);
}

// The timed services stand still until the farm is ready and while the scheduler is paused. That
// includes a return so late that it leads to the title.
void MainScene::Update() {
    if (isRunning && !timeoutAndNotificationScheduler->IsPaused())
        TimedService::UpdateAll(DateTimeUtil::DeviceUnixTime());
}

void MainScene::OnDestroy() { WebImageTextureManager::Clear(); }

void MainScene::OnNetworkError(const ApiResponseError& error) {
    // Icons in flight are removed before the error is shown. The popup manager is tested because
    // its Ref can be empty while the scene is being taken down.
    MoveIconLayer::DestroyAllMoveIcon();
    if (mainPopupManager) mainPopupManager->ShowNetworkError(error);
}

}  // namespace Olvo
