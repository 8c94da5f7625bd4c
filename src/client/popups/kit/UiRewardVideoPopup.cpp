/*
 * Plays a reward video behind a waiting popup and reports the time of watching to the caller.
 * Start silences the music and runs StartAd, which waits for the video and ends in Reward or
 * TellFailure. Meanwhile Update counts frames and offers a close button if the video is slow to
 * start. Other code reaches this popup through the two hooks filled here.
 */
#include "client/popups/kit/UiRewardVideoPopup.h"

#include "base/Clock.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/popups/kit/WaitForPlayAd.h"
#include "client/sound/SoundManager.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiHooks.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/player/RewardVideosService.h"

namespace Olvo {

COMPONENT(UiRewardVideoPopup, UiPopupBase);

static Fills fillCanWatchVideo(UiHooks::CanWatchVideo, [](AdUtil::Type type, int64_t now) {
    return RewardVideosService::CanWatchVideo(type, now);
});
static Fills fillRewardVideo(UiHooks::ShowUiRewardVideoPopup,
                             [](AdUtil::Type type, UiRewardVideoPopup::OnWatched then) {
                                 Popups::Show<UiRewardVideoPopup>(type, std::move(then));
                             });

void UiRewardVideoPopup::Awake() {
    closeButtonObj->OnClick([this] { Close(); });
    ShowWayOut(false);
}

void UiRewardVideoPopup::Init(AdUtil::Type newType, OnWatched onWatched) {
    type = newType;
    onRewardVideoFinish = std::move(onWatched);
}

void UiRewardVideoPopup::Start() {
    Tweens::Turn(spinner, -360, 1.2f)->SetEase(Ease::Linear)->SetLoops(Tween::ENDLESS);
    if (!onRewardVideoFinish) return;  // in the gallery it only waits
    if (SoundManager* sound = SoundManager::Instance()) sound->StopBGM();
    // Bound to the popup's end rather than to the video's, so the music returns and the routine,
    // which uses this object, stops even when the player leaves early.
    OnDestroying.Always([this](UiPopupBase&) {
        StopRoutines();
        if (SoundManager* sound = SoundManager::Instance()) sound->PlayBGM(BgmType::MAIN);
    });
    StartRoutine(StartAd());
}

void UiRewardVideoPopup::Update() {
    // The equality holds for a single frame: with a limit of 3 the way out appears on the fourth
    // Update.
    if (!isStarted && waitInitStartFrames++ == WAIT_FOR_COMPLETE_FRAMES) ShowWayOut(true);
}

Routine UiRewardVideoPopup::StartAd() {
    const auto onStartAd = [this] {
        isStarted = true;
        // The video may start after the way out was shown, so it is taken back here.
        ShowWayOut(false);
    };
    // Lives in the coroutine's own frame, so its address stays valid while the routine is
    // suspended.
    WaitForPlayAd video(type, onStartAd);
    co_await WaitFor(&video);
    if (video.GetResult() == AdResult::Success) Reward();
    else TellFailure(video.GetErrorMessage());
}

void UiRewardVideoPopup::Reward() {
    const int64_t now = Clock::DeviceNow();
    RewardVideosService::SetWatchTime(type, now);
    // Can't be empty here, because Start begins the routine only with a callback.
    onRewardVideoFinish(now);
    Close();
}

void UiRewardVideoPopup::TellFailure(const std::string& text) {
    UiPopupBase* message = Popups::TellText(text);
    // Without a message there is nothing whose end could close this popup, so it closes at once.
    if (!message) return Close();
    // This popup may be gone before the message is, hence the Ref instead of a plain this.
    message->OnDestroying.Always([self = Ref<UiRewardVideoPopup>(this)](UiPopupBase&) {
        if (self) self->Close();
    });
}

void UiRewardVideoPopup::ShowWayOut(bool isShown) {
    closeButtonObj->GetNode().SetActive(isShown);
    textObj->SetActive(isShown);
}

}  // namespace Olvo
