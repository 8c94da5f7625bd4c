/*
 * Runs the title screen from the first tap to the change into the main scene. Awake wires up the
 * texts, the back key and the events; Start opens the startup popups and creates the background
 * whose taps lead to Login. Login goes through the tracking question where it is still open, then
 * LoadMainScene runs InitializeData and loads the scene. isLoading spans that path: it shuts out
 * further taps and is released when the login fails.
 */
#include "client/scenes/TitleScene.h"

#include "base/DeviceUtil.h"
#include "base/TextOf.h"
#include "client/assets/AssetBundleManager.h"
#include "client/popups/kit/ButtonPopupList.h"
#include "client/popups/kit/PopupManager.h"
#include "client/popups/kit/WaitForPlayAd.h"
#include "client/scenes/GameInitializer.h"
#include "client/scenes/TitleLoginHandler.h"
#include "client/scenes/TitlePopupManager.h"
#include "client/shop/OfferwallManager.h"
#include "client/sound/SoundManager.h"
#include "client/ui/BackKeyHandlers.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/GaugeProgressBlocker.h"
#include "client/ui/NonDraggingClickHandler.h"
#include "client/ui/UiUserIdText.h"
#include "engine/device/CrashReporter.h"
#include "engine/device/TrackingPermission.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/login/LoginService.h"
#include "rules/login/ModelChangeService.h"
#include "rules/login/TitleIdLoadService.h"
#include "rules/net/ApiConstants.h"
#include "rules/player/AttributionManager.h"

namespace Olvo {

COMPONENT(TitleScene, Component);

void TitleScene::Awake() {
    // Without the game's initialization nothing is wired up here, and the same test in Start
    // leaves out the background and with it the taps.
    if (!GameInitializer::IsInitialize()) return;
    ShowUserId();
    versionText->SetText(TextOf("Version: ", ApiConstants::APP_VERSION));

    auto* backKey = GetNode().GetScene()->Find<BackKeyHandlers>();
    // Handlers added later are asked earlier, so the order for the key is open popups, then the
    // block layer, and last the exit popup.
    backKey->AddHandler([this] { return BlockLayer::OnBackKeyDown() || titlePopupManager->ShowConfirmExitPopup(); });
    backKey->AddHandler([this] { return titlePopupManager->GetPopupManager().OnBackKeyDown(); });  // asked first
    Get<ButtonPopupList>()->Init(titlePopupManager->GetPopupManager());
    subscriptions += titlePopupManager->OnBegunAnew.Subscribe([this] {
        ShowUserId();
        if (!isLoading) Login();
    });
    // This hook is static and its lambda holds this, so OnDestroy has to clear it when the scene
    // goes.
    ModelChangeService::OnChangeResult = [this](bool success, const std::optional<ApiResponseError>& error) {
        ModelChanged(success, error);
    };
}

void TitleScene::Start() {
    if (!GameInitializer::IsInitialize()) return;
    // Comes ahead of CreateBackground, which asks the same manager for its prefab.
    AssetBundleManager::InitInTitleScene();
    if (!DeviceUtil::IsSupported()) titlePopupManager->ShowUnsupportedPopup();
    titlePopupManager->TellOfDamagedSave();
    SoundManager::Instance()->PlayBGM(BgmType::MAIN);
    CreateBackground();
}

void TitleScene::OnDestroy() { ModelChangeService::OnChangeResult.Clear(); }

void TitleScene::ShowUserId() {
    const int userId = LocalSaveDataService::GetUserId();
    userIdText->GetNode().Parent()->SetActive(userId > 0);
    if (userId > 0) userIdText->SetId(userId);
}

void TitleScene::CreateBackground() {
    const Template* background = AssetBundleManager::GetTitleBackgroundPrefab(TitleIdLoadService::GetTitleId());
    // The background of id 0 stands in when there is none for the current title id.
    if (!background) background = AssetBundleManager::GetTitleBackgroundPrefab(0);
    const Node* made = Copy(background, backgroundParent);
    auto* taps = made ? made->GetBelow<NonDraggingClickHandler>() : nullptr;
    if (taps) subscriptions += taps->OnClick.Subscribe([this] { OnTap(); });
}

void TitleScene::OnTap() {
    if (!DeviceUtil::IsSupported()) return titlePopupManager->ShowUnsupportedPopup();
    if (isLoading) return;
    SoundManager::Instance()->PlaySE(SeType::COMMON_OK);
    // While a lost farm can still be found, a tap asks before anything new is begun.
    if (ModelChangeService::FindLostFarm()) titlePopupManager->AskToLeaveLostFarm();
    else Login();
}

void TitleScene::Login() {
    const auto login = [this] { StartRoutine(LoadMainScene()); };
    // Any status but UNDETERMINED means the question is settled, so the login starts without the
    // popup.
    if (TrackingPermission::Get().GetStatus() != TrackingPermission::Status::UNDETERMINED) return login();
    titlePopupManager->ShowRequestIdfaPopupAndLogin([this, login] {
        isLoading = true;  // no other tap counts while the phone asks
        TrackingPermission::Get().Request();
        StartRoutine(WaitForIdfaRequestDetermination(login));
    });
}

Routine TitleScene::WaitForIdfaRequestDetermination(std::function<void()> then) {
    const TrackingPermission& permission = TrackingPermission::Get();
    while (permission.GetStatus() == TrackingPermission::Status::UNDETERMINED) co_await NextFrame();
    // The answer decides just which event is sent; the login follows either way.
    if (permission.GetStatus() == TrackingPermission::Status::AUTHORIZED) AttributionManager::SendIdfaAuthorizedEvent();
    else AttributionManager::SendIdfaDeniedEvent();
    then();
}

void TitleScene::ModelChanged(bool success, const std::optional<ApiResponseError>& error) {
    titlePopupManager->ShowModelChangedMessage(success, error);
    if (success) ShowUserId();
}

Routine TitleScene::LoadMainScene() {
    isLoading = true;
    const Ref<GaugeProgressBlocker> gauge = BlockLayer::ActiveProgressBlocker("loading_message");
    // Both objects live in this coroutine's frame, so the pointer given to InitializeData stays
    // valid over its waits.
    TitleLoginHandler handler(titlePopupManager, gauge);
    LoginService login(handler);
    co_await InitializeData(gauge, &login);
    // Success keeps the flag set, so taps stay without effect while the main scene loads.
    isLoading = login.IsSuccess();
    if (!isLoading) {
        ShowUserId();  // an account may have been made all the same
        BlockLayer::HideProgressBlocker();
        co_return;
    }
    const auto show = [gauge](int percent) {
        if (gauge) gauge->SetProgressPercent(percent);
    };
    show(90);
    co_await NextFrame();
    const auto load = Scenes::LoadAsync("MainScene");
    int shown = 0;
    while (load->KeepWaiting()) {
        // The load fills the last tenth of the gauge: a progress of 0.37 gives 3 tenths and shows
        // 93, a full one gives 10 and shows 100.
        const int tenths = int(load->Progress() * 10);
        if (tenths != shown) show(90 + tenths);
        shown = tenths;
        if (tenths == 10 && gauge) gauge->AlmostFinish();
        co_await NextFrame();
    }
}

// A frame between the steps lets the gauge be seen moving.
Routine TitleScene::InitializeData(GaugeProgressBlocker* gaugeBlocker, LoginService* loginService) {
    const Ref<GaugeProgressBlocker> gauge = gaugeBlocker;
    const auto show = [gauge](int percent) {
        if (gauge) gauge->SetProgressPercent(percent);
    };
    co_await loginService->Start();
    if (!loginService->IsSuccess()) co_return;
    show(60);
    co_await NextFrame();
    // Read after the login, which may have made the account and its id.
    const std::string userId = std::to_string(LocalSaveDataService::GetUserId());
    CrashReporter::Get().SetUserId(userId);
    show(61);
    co_await NextFrame();
    AttributionManager::SetUserId();
    show(62);
    co_await NextFrame();
    WaitForPlayAd::StartService(userId);
    show(63);
    co_await NextFrame();
    co_await Seconds(2);
    show(64);
    co_await NextFrame();

    AttributionManager::Init();
    co_await loginService->DownLoadAsset(80);
    // The download can fail as well, so the same login is asked again before the gauge moves on to
    // 85.
    if (!loginService->IsSuccess()) co_return;
    if (gauge) gauge->SetTextFromKey("loading_message");
    show(85);
    co_await NextFrame();
    OfferwallManager::SetUserId();
    show(89);
    co_await NextFrame();
    AttributionManager::SendLoginEvent();
    AttributionManager::GenerateInviteLink();
}

}  // namespace Olvo
