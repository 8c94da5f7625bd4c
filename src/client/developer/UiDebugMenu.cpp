#include "client/developer/UiDebugMenu.h"

#include <iterator>
#include <map>
#include <memory>
#include <utility>

#include "base/DateTimeUtil.h"
#include "base/Format.h"
#include "base/Log.h"
#include "client/farm/FarmManager.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/characters/CharacterManager.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/popups/collections/AlbumPopup.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/scenes/MainScene.h"
#include "client/scenes/TimeoutAndNotificationScheduler.h"
#include "client/shop/IAPManager.h"
#include "client/shop/OfferwallManager.h"
#include "client/sound/SoundManager.h"
#include "client/talk/WaitForCharaTalk.h"
#include "client/talk/WaitForPrintMessage.h"
#include "client/ui/BlockLayer.h"
#include "engine/assets/ArchiveCache.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Toggle.h"
#include "rules/boxes/LoginBonusService.h"
#include "rules/collections/CharaBookService.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/login/SyncService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/player/ReviewService.h"
#include "rules/player/RewardVideosService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(UiDebugMenu, Component);
COMPONENT(UiDebugCommandBtn, Component);

static constexpr int TEST_TALK_GROUP = 101;
static constexpr int LINK_CHARACTERS = 5, MOST_ADDED_DAYS = 7;
static constexpr double SHORT_TIMEOUT_SEC = 120;

// --- Commands ------------------------------------------------------------------------------

static std::map<DebugTag, Event<>> actionDict;

Subscription UiDebugMenu::AddAction(DebugTag tag, std::function<void()> action) {
    return actionDict[tag].Subscribe(std::move(action));
}

void UiDebugMenu::RaiseCommand(DebugTag tag) {
    static constexpr const char* NAMES[] = {"DISPLAY_FPS", "DISPLAY_MEMORY", "DISPLAY_DEBUG_LOG"};
    const auto command = actionDict.find(tag);
    if (command == actionDict.end()) return Log::Warning(NAMES[int(tag)], "is Not Set.");
    command->second.Raise();
}

void UiDebugCommandBtn::Awake() {
    Get<Button>()->OnClick([this] { UiDebugMenu::RaiseCommand(debugTag); });
}

// --- The panel -----------------------------------------------------------------------------

void UiDebugMenu::Awake() {
    BindButtons();
    BindSwitches();
    BindChoices();
    closeBtn->OnClick([this] { Close(); });
    Close();
}

void UiDebugMenu::OnEnable() {
    const bool isOnFarm = MainScene::Instance();
    for (Button* button : {offerwallTestBtn, reviewTestBtn, forceSyncBtn, showFarmGridBtn, ownProfileBtn})
        button->GetNode().SetActive(isOnFarm);
    adTestBtn->GetNode().SetActive(
        isOnFarm && RewardVideosService::CanWatchVideo(AdUtil::Type::INVALID, DateTimeUtil::DeviceUnixTime()));
    forceNetworkErrorToggle->SetOnQuietly(ApiConstants::DEBUG_FORCE_NETWORK_ERROR);  // it holds for one request
}

bool UiDebugMenu::OnBackKeyDown() {
    const bool isShown = GetNode().IsActiveSelf();
    Close();
    return isShown;
}

// --- Buttons -------------------------------------------------------------------------------

static void ForgetAccount() {
    LocalSaveDataService::ClearUserId();
    BlockLayer::LoadTitleScene();
}

static void ForgetEverything() {
    LocalSaveDataService::ClearAllData();
    SoundManager::Instance()->SetBgmVolume(LocalSaveDataService::GetBgmVolume());
    SoundManager::Instance()->SetSeVolume(LocalSaveDataService::GetSeVolume());
    ArchiveCache::Clear();
    BlockLayer::LoadTitleScene();
}

static void TestVideo() {
    MainPopupManager::ShowUiRewardVideoPopup(AdUtil::Type::INVALID,
                                             [](int64_t time) { Log::Warning("Ad Finish. time:", time); });
}

static void ShowFarmGrid() {
    if (PlayerFarm* farm = FarmManager::PlayerFarm()) farm->SetGridLineActive(true);
}

static void ShowOwnProfile() {
    if (FarmUi* ui = FarmUi::Instance()) ui->CreateProfileUi(FarmProfileUi::ProfileType::MyFarm);
}

void UiDebugMenu::BindButtons() {
    // What these bring about would lie behind the panel.
    const auto closeAnd = [this](Button* button, std::function<void()> action) {
        button->OnClick([this, action] {
            Close();
            action();
        });
    };
    closeAnd(clearUserIdBtn, ForgetAccount);
    closeAnd(clearLocalDataBtn, ForgetEverything);
    closeAnd(reviewTestBtn, ReviewService::TestReviewStart);
    closeAnd(offerwallTestBtn, [] { OfferwallManager::ShowOfferwall(nullptr); });
    closeAnd(adTestBtn, TestVideo);
    closeAnd(showFarmGridBtn, ShowFarmGrid);
    closeAnd(ownProfileBtn, ShowOwnProfile);
    closeAnd(systemMsgTestBtn, [this] { TestSystemMessage(); });
    charaTalkTestBtn->OnClick([this] { TestTalk(); });
    forceSyncBtn->OnClick(SyncService::ForceSync);
    clashTestBtn->OnClick([this] { TestCrash(); });
}

void UiDebugMenu::TestCrash() {
    Log::Plain("Crash reporter test");
    Log::Plain("crashEnable:", crashEnable ? "True" : "False");
    if (std::exchange(crashEnable, true))
        return Log::Write(Log::Kind::ERROR, "A crash, as a test");  // even with the log off
    clashTestBtn->GetNode().GetBelow<Text>()->color = {1, 0, 0, 1};
}

static Routine LogAtEnd(std::shared_ptr<PopupInstraction> shown, const char* words) {
    co_await WaitFor(shown);
    Log::Plain(words);
}

void UiDebugMenu::TestSystemMessage() {
    const auto& groups = MasterDataManager::SystemMsg.GetValues();
    if (groups.IsEmpty()) return;
    const int groupId = std::next(groups.begin(), ptrdiff_t(shownSystemMessages++ % groups.Size()))->first;
    Routines::Persistent().Start(LogAtEnd(std::make_shared<WaitForPrintMessage>(groupId), "EndSystemMsg"));
}

void UiDebugMenu::TestTalk() {
    if (!MainScene::Instance()) return;
    Routines::Persistent().Start(LogAtEnd(std::make_shared<WaitForCharaTalk>(TEST_TALK_GROUP), "EndCharatalk"));
    Close();
}

// --- Switches and choices ------------------------------------------------------------------

void UiDebugMenu::Bind(Toggle& toggle, bool& flag) {
    toggle.SetOnQuietly(flag);
    subscriptions += toggle.OnChanged.Subscribe([&flag](bool on) { flag = on; });
}

void UiDebugMenu::BindSwitches() {
    Bind(*tutorialSkipToggle, TutorialService::SkipMode);
    Bind(*apiDoubleRequestToggle, ApiConstants::DEBUG_DOUBLE_REQUEST);
    Bind(*networkActionSplitToggle, ApiConstants::DEBUG_ACTION_SPRIT);
    Bind(*forceNetworkErrorToggle, ApiConstants::DEBUG_FORCE_NETWORK_ERROR);
    Bind(*disableNetworkManagerClearAllToggle, ApiConstants::DEBUG_DISABLE_NETWORKMANAGER_CLEAR_ALL);
    Bind(*unlockAllCharaBookToggle, CharaBookService::DEBUG_UNLOCK_ALL);
    Bind(*unlockAllAlbumToggle, AlbumPopup::DEBUG_UNLOCK_ALL);
    Bind(*offerwallReleaseToggle, OfferwallManager::DEBUG_RELEASE_CONNECT);
    subscriptions += offerwallReleaseToggle->OnChanged.Subscribe([](bool) {
        if (OfferwallManager* offerwall = OfferwallManager::Instance()) offerwall->DebugInit();
    });
}

void UiDebugMenu::BindChoices() {
    std::vector<std::string> names = {"通常"};
    for (int id = 1; id <= LINK_CHARACTERS; id++) names.push_back(MasterDataManager::Localize.GetTalkCharaName(id));
    linkCharaDropdown->SetOptions(std::move(names));
    subscriptions += linkCharaDropdown->OnChanged.Subscribe([](int id) { CharacterManager::debugLinkCharId = id; });

    std::vector<std::string> days;
    for (int count = 0; count <= MOST_ADDED_DAYS; count++) days.push_back(Format("＋{0}日", count));
    loginBonusAddDaysDropdown->SetOptions(std::move(days));
    subscriptions += loginBonusAddDaysDropdown->OnChanged.Subscribe([](int count) {
        LoginBonusService::debugAdditionalTime = count * int64_t(86'400'000);
        Log::Plain("debugAdditionalTime: ", count, " => ", LoginBonusService::debugAdditionalTime);
    });

    subscriptions += iapDebugDropdown->OnChanged.Subscribe([this](int option) {
        IAPManager::debugMode = IAPManager::DebugMode(option);
        Log::Plain("IAPDebugDropDownChanged ", option, " ", iapDebugDropdown->Options()[option]);
    });
    subscriptions += timeoutDropdown->OnChanged.Subscribe(
        [](int option) { TimeoutAndNotificationScheduler::DEBUG_TIMEOUT_SEC = option == 0 ? 0 : SHORT_TIMEOUT_SEC; });
}

}  // namespace Olvo
