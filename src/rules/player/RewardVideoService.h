/*
 * Holds one unlock time and compares it with the device time that the caller passes in.
 */
#pragma once

#include <cstdint>
#include <string_view>

#include "base/Event.h"

namespace Olvo {

// The cool-down of one kind of rewarded video.
class RewardVideoService {
public:
    RewardVideoService(std::string_view intervalSettingKey, int64_t lastWatchTime);  // 0: never watched

    Event<> onUnlockTimeUpdated;

    int GetIntervalSec() const { return intervalSec; }
    int64_t GetUnlockTime() const { return unlockTime; }
    bool CanWatchVideo(int64_t deviceTime) const { return deviceTime >= unlockTime; }

    void SetWatchTime(int64_t deviceTime);
    void SetUnlockTime(int64_t deviceTime);

private:
    // Stays declared before unlockTime: members are initialised in this order, and the constructor
    // computes unlockTime from it.
    int intervalSec;
    int64_t unlockTime;
};

}  // namespace Olvo
