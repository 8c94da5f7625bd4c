#pragma once

#include <functional>
#include <string>

#include "base/Types.h"
#include "client/popups/kit/UiPopupBase.h"
#include "rules/player/AdUtil.h"

namespace Olvo {

class UiButton;
class UiText;
class UiTimeShortenText;

// Finishes a running timer at once, for jewels or for a video.
class TimeShortenPopup : public UiPopupBase {
public:
    struct ShortenData {
        int64_t startTime = 0, unlockTime = 0;
        bool canWatchAd = false;
        AdUtil::Type adType = AdUtil::Type::INVALID;
        std::function<bool()> OnJewelShortenExecuted;  // pays and finishes; false: too few jewels
        std::function<void(int64_t watchedAt)> OnVideoShortenExecuted;
        Str confirmMessageKey = "popup_shorten_mes";
    };
    void Init(const ShortenData& newInitData);

    void Awake() override;
    void Update() override;

private:
    void UseJewel();
    void WatchVideo();

    Ref<UiButton> btnUseCurrency;
    OptRef<UiButton> btnWatchAd;
    Ref<UiTimeShortenText> timeShortenText;
    Ref<UiText> messageText;
    ShortenData initData;
    FIELDS(TimeShortenPopup, btnUseCurrency, btnWatchAd, timeShortenText, messageText)
};

}  // namespace Olvo
