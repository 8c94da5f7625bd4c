#pragma once

#include <functional>
#include <optional>
#include <string>

#include "base/Event.h"
#include "rules/player/AdUtil.h"

namespace Olvo {

enum class AdResult { Default = 0, Success = 1, Failure = 2, TimeOut = 3 };

// Shows one rewarded video and is over when its outcome is known. Off a phone that is at once, with success.
class WaitForPlayAd {
public:
    static constexpr double TIME_OUT_SECONDS = 10;       // for the reward, once the video has closed
    static constexpr double OPEN_TIME_OUT_SECONDS = 60;  // for a service that never answers

    static void StartService(const std::string& userId);  // on phones only

    WaitForPlayAd(AdUtil::Type type, std::function<void()> onStartAd);
    WaitForPlayAd(const WaitForPlayAd&) = delete;

    bool KeepWaiting();
    AdResult GetResult() const { return result; }
    const std::string& GetErrorMessage() const { return errorMessage; }  // for the player

private:
    void Complete(AdResult outcome, std::string message = "");

    Subscriptions events;
    std::optional<double> deadline;  // in game time; none while the video plays
    bool isClosed = false, isCompleted = false;
    AdResult result = AdResult::Default;
    std::string errorMessage;
};

}  // namespace Olvo
