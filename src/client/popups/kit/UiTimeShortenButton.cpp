#include "client/popups/kit/UiTimeShortenButton.h"

#include "base/DateTimeUtil.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiHooks.h"
#include "client/ui/UiTimeShortenText.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTimeShortenButton, Component);

void UiTimeShortenButton::Awake() {
    if (UiButton* button = Get<UiButton>()) button->OnClick([this] { OnButtonClick(); });
}

void UiTimeShortenButton::Init(const TimeShortenPopup::ShortenData& data) {
    initData = data;
    if (adImage)
        adImage->SetActive(data.canWatchAd && UiHooks::CanWatchVideo(data.adType, DateTimeUtil::DeviceUnixTime()));
    timeShortenText->SetEndTime(data.unlockTime);
}

void UiTimeShortenButton::OnButtonClick() { popup = Popups::Show<TimeShortenPopup>(initData); }

void UiTimeShortenButton::ClosePopup() {
    if (popup) popup->Close();
    popup = nullptr;
}

}  // namespace Olvo
