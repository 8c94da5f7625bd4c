#include "client/popups/kit/WaitForPlayAd.h"

#include <cstdlib>

#include "base/Clock.h"
#include "base/DeviceUtil.h"
#include "base/Log.h"
#include "engine/device/VideoAds.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

static bool PlaysVideos() {
    return DeviceUtil::GetPlatform() == DeviceUtil::ANDROID || DeviceUtil::GetPlatform() == DeviceUtil::IPHONE;
}

static Fills fillVideoReady(AdUtil::IsVideoReady, [] { return !PlaysVideos() || VideoAds::Get().IsAvailable(); });

static const char* PlacementOf(AdUtil::Type type) {
    switch (type) {
        case AdUtil::Type::SHORTEN_BUILD: return "ShortenBuildWait";
        case AdUtil::Type::REFRESH_ORDER: return "RefreshOrder";
        case AdUtil::Type::REWARD_QUEST: return "RewardVideoQuest";
        case AdUtil::Type::TRAIN_LOAD: return "TrainLoad";
        case AdUtil::Type::DAILY_SHOP: return "DailyShop";
        case AdUtil::Type::FARM_CM: return "FarmCM";
        default: return "DefaultRewardedVideo";
    }
}

// The codes are those of the ad service.
static std::string VideoErrorMessage(int code) {
    const auto lines = [](const char* reason, const char* when = "reward_video_try_again_later") {
        return TextOf(MasterDataManager::Localize.GetText(reason), '\n', MasterDataManager::Localize.GetText(when));
    };
    switch (code) {
        case 509: return lines("reward_video_error_no_ads");
        case 510: return lines("reward_video_error_load_fail_server");
        case 520: return lines("reward_video_error_no_connection");
        case 524: return lines("reward_video_error_pacing_cap_reached");
        case 526: return lines("reward_video_error_daily_cap_reached", "reward_video_try_again_tomorrow");
        default: return lines("reward_video_error_undefined");
    }
}

void WaitForPlayAd::StartService(const std::string& userId) {
    const char* appKey = std::getenv("OLVO_VIDEO_KEY");
    if (PlaysVideos()) VideoAds::Get().Start(appKey ? appKey : "", userId);
}

WaitForPlayAd::WaitForPlayAd(AdUtil::Type type, std::function<void()> onStartAd) {
    if (!PlaysVideos()) {
        Complete(AdResult::Success);
        return;
    }
    VideoAds& ads = VideoAds::Get();
    events += ads.OnOpened.Subscribe([this, onStartAd] {
        if (!isClosed) deadline.reset();
        if (onStartAd) onStartAd();
    });
    events += ads.OnStarted.Subscribe([] { Log::Plain("The video has started"); });
    events += ads.OnEnded.Subscribe([] { Log::Plain("The video has ended"); });
    events += ads.OnRewarded.Subscribe([this](const std::string&) { result = AdResult::Success; });
    events += ads.OnShowFailed.Subscribe([this](int code) { Complete(AdResult::Failure, VideoErrorMessage(code)); });
    events += ads.OnClosed.Subscribe([this] {
        isClosed = true;
        deadline = Clock::GameTime() + TIME_OUT_SECONDS;
    });
    deadline = Clock::GameTime() + OPEN_TIME_OUT_SECONDS;
    ads.Show(PlacementOf(type));
}

// The reward may be told before or after the video closes.
bool WaitForPlayAd::KeepWaiting() {
    if (isCompleted) return false;
    const bool isLate = deadline && Clock::GameTime() >= *deadline;
    if (result == AdResult::Success && (isClosed || isLate)) Complete(AdResult::Success);
    else if (isLate) Complete(AdResult::TimeOut, MasterDataManager::Localize.GetText("video_not_get_reward"));
    return !isCompleted;
}

void WaitForPlayAd::Complete(AdResult outcome, std::string message) {
    result = outcome;
    errorMessage = std::move(message);
    isCompleted = true;
    events.End();
}

}  // namespace Olvo
