/*
 * Offers to end a timer by paying or by watching a video, and closes itself when the timer runs
 * out. Init takes the caller's data and callbacks after Awake has wired the buttons; the callbacks
 * do the actual shortening, while this class decides when to close.
 */
#include "client/popups/kit/TimeShortenPopup.h"

#include "base/DateTimeUtil.h"
#include "base/Log.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/kit/UiPopup.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiHooks.h"
#include "client/ui/UiText.h"
#include "client/ui/UiTimeShortenText.h"
#include "engine/scene/ComponentClass.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(TimeShortenPopup, UiPopupBase);

void TimeShortenPopup::Awake() {
    btnUseCurrency->OnClick([this] { UseJewel(); });
    if (btnWatchAd) btnWatchAd->OnClick([this] { WatchVideo(); });
    // Has to be set by now, because UiPopup::Start reads it once to decide whether the popup gets
    // its ways to be closed.
    if (TutorialService::IsProcessing()) GetPopup()->disableClose = true;
}

void TimeShortenPopup::Init(const ShortenData& newInitData) {
    initData = newInitData;
    if (btnWatchAd)
        btnWatchAd->GetNode().SetActive(initData.canWatchAd &&
                                        UiHooks::CanWatchVideo(initData.adType, DateTimeUtil::DeviceUnixTime()));
    timeShortenText->SetEndTime(initData.unlockTime);
    if (!initData.confirmMessageKey.IsNull()) messageText->SetTextFromKey(initData.confirmMessageKey);
}

void TimeShortenPopup::Update() {
    // During the tutorial the popup outlasts its timer, so that the step can still be finished
    // with the button.
    if (!TutorialService::IsProcessing() && timeShortenText->IsEnded()) Close();
}

void TimeShortenPopup::UseJewel() {
    // Without a callback, or when it returns false, the popup stays open and the tutorial doesn't
    // proceed.
    if (!initData.OnJewelShortenExecuted || !initData.OnJewelShortenExecuted()) return;
    Close();
    TutorialService::SetProceedFlag(TutorialStep::SHORTEN);
}

void TimeShortenPopup::WatchVideo() {
    // The callback is copied and the popup held by a Ref, since Update may close this popup while
    // the video runs; the shortening is then still carried out.
    UiHooks::ShowUiRewardVideoPopup(initData.adType, [self = Ref<TimeShortenPopup>(this),
                                                      shorten = initData.OnVideoShortenExecuted](int64_t watchedAt) {
        Log::Plain("ShowRewardVideo result:", watchedAt);
        if (shorten) shorten(watchedAt);
        if (self) self->Close();
    });
}

POPUP_SAMPLE(TimeShortenPopup) {
    const int64_t inAnHour = DateTimeUtil::DeviceUnixTime() + 3600000;
    Popups::Show<TimeShortenPopup>(TimeShortenPopup::ShortenData{.unlockTime = inAnHour, .canWatchAd = true});
}

}  // namespace Olvo
