/*
 * Shows whether fishing is open or locked and leads to the fishing scene by the start button, a
 * video or jewels. Init asks the service for the lock time, and UpdateData turns the reply into
 * the progress area or the start button. The three ways share CheckPointUpperLimit, which can put
 * a warning before the start. After a game, ReceivePoints shows the new lock and collects the
 * catch.
 */
#include "client/popups/fishing/FishingPopup.h"

#include "base/Clock.h"
#include "client/farm/FarmPopups.h"
#include "client/popups/fishing/ReceivePointsPopup.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/ButtonPopupList.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/kit/UiPopup.h"
#include "client/popups/kit/UiProgressArea.h"
#include "client/ui/BlockLayer.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/player/RewardVideosService.h"

namespace Olvo {

COMPONENT(FishingPopup, UiPopupBase);

static Fills fillFishing(FarmPopups::ShowFishingPopup, [] { MainPopupManager::ShowFishingPopup(); });

void FishingPopup::Init(PopupManager& popupManager) {
    UiPopupBase::Init(popupManager);
    if (ButtonPopupList* buttons = Get<ButtonPopupList>()) buttons->Init(popupManager);
    startButton->OnClick([] { CheckPointUpperLimit(StartGame); });
    playVideoButton->OnClick([] { CheckPointUpperLimit(PlayVideo); });
    subscriptions += AdUtil::OnAvailabilityChanged.Subscribe([this](bool) { ShowVideoButton(); });
    // The reply may come when the popup is gone, so it goes through a checked Ref.
    FishingService::GetLockTime([self = Ref<FishingPopup>(this)](FishingService::LockTime lockTime) {
        if (self) self->UpdateData(lockTime);
    });
}

void FishingPopup::UpdateData(FishingService::LockTime lockTime) {
    // The end itself already counts as open: with an end of 1000, 999 is locked and 1000 is not.
    if (Clock::DeviceNow() < lockTime.end) ActiveProgressArea(lockTime.start, lockTime.end);
    else ActiveStartButton();
    loading->SetActive(false);
}

void FishingPopup::ActiveProgressArea(int64_t startTime, int64_t endTime) {
    readyArea->SetActive(false);
    fishes->SetActive(false);
    progressArea->GetNode().SetActive(true);
    ShowVideoButton();
    TimeShortenPopup::ShortenData wait;
    wait.startTime = startTime;
    wait.unlockTime = endTime;
    wait.adType = adType;
    wait.confirmMessageKey = "fishing_shorten_message";
    wait.OnJewelShortenExecuted = ShortenByJewel;
    // When the wait runs out, the start button takes the place of the progress area without asking
    // the service again.
    progressArea->Init(wait, [this] { ActiveStartButton(); });
}

void FishingPopup::ActiveStartButton() {
    progressArea->GetNode().SetActive(false);
    readyArea->SetActive(true);
    fishes->SetActive(true);
}

void FishingPopup::ShowVideoButton() {
    playVideoButton->GetNode().SetActive(RewardVideosService::CanWatchVideo(adType, Clock::DeviceNow()));
}

// --- Three ways to the pond ------------------------------------------------------------------

void FishingPopup::CheckPointUpperLimit(void (*onOk)()) {
    // No key means no warning, and the start goes ahead at once. Otherwise it waits for the player
    // to agree. The start is a plain function pointer, so it can't capture the popup and doesn't
    // depend on its life.
    const char* key = FishingService::GetStartGameWarningKey();
    if (!key) return onOk();
    const auto playAnyway = [onOk] {
        onOk();
        return true;
    };
    if (PopupManager* stack = Popups::Stack())
        stack->CreateTextPopupFromKey(key, playAnyway, "fishing_reach_point_limit_button",
                                      PopupManager::PopupCloseType::CANCEL_BUTTON);
}

void FishingPopup::StartGame() {
    // The blocker goes up before the request, and the scene is loaded through the callback given
    // to the service.
    BlockLayer::ActiveSimpleBlocker();
    FishingService::StartGame(BlockLayer::LoadFishingScene);
}

void FishingPopup::PlayVideo() {
    MainPopupManager::ShowUiRewardVideoPopup(adType, [](int64_t watchTime) {
        BlockLayer::ActiveSimpleBlocker();
        FishingService::StartGameByVideo(watchTime, BlockLayer::LoadFishingScene);
    });
}

bool FishingPopup::ShortenByJewel() {
    // False means that nothing was begun. True comes back even while the warning is still waiting
    // for an answer.
    if (!FishingService::CanShortenByJewel()) return false;
    CheckPointUpperLimit([] {
        BlockLayer::ActiveSimpleBlocker();
        FishingService::StartGameByJewel(BlockLayer::LoadFishingScene);
    });
    return true;
}

// --- The return ------------------------------------------------------------------------------

// The icons wait for the reply, and then for the popup that shows the catch.
void FishingPopup::ReceivePoints(std::function<void()> onReceived) {
    GetPopup()->SkipOpening();
    const std::optional<NikakudoriResult> result = FishingService::CreateResult();
    // Without a result there is no catch to collect, but the caller still gets its callback.
    if (!result) return onReceived();
    // The lock comes from the result itself, so the popup shows it before the reply to Receive.
    UpdateData({result->LockStartTime(), result->LockEndTime()});
    // The callback owns the hold, so it lasts as long as the request keeps the callback.
    const auto show = [onReceived, hold = MoveIconLayer::Hold()](int addedXp, int addedPoint) {
        MoveIconLayer::HoldUntilClosed(Popups::Show<ReceivePointsPopup>(addedXp, addedPoint));
        onReceived();
    };
    result->Receive(MoveIconLayer::PositionOf(GetNode()), show);
}

POPUP_SAMPLE(FishingPopup) {
    const int64_t now = Clock::DeviceNow();
    // Puts the present a third of the way through the lock: 600000 of 1800000 have passed.
    if (auto* popup = Popups::Show<FishingPopup>()) popup->UpdateData({now - 600000, now + 1200000});
}

}  // namespace Olvo
