/*
 * Works out when the next video unlocks: the watch time plus an interval from the settings, with
 * listeners told after each change. A last watch time of 0 skips the sum and leaves the unlock
 * time at 0.
 */
#include "rules/player/RewardVideoService.h"

#include "base/DateTimeUtil.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

RewardVideoService::RewardVideoService(std::string_view intervalSettingKey, int64_t lastWatchTime)
    : intervalSec(MasterDataManager::Setting.GetIntValue(intervalSettingKey)),
      unlockTime(lastWatchTime == 0 ? 0 : DateTimeUtil::AddSecondsTime(lastWatchTime, intervalSec)) {}

void RewardVideoService::SetWatchTime(int64_t deviceTime) {
    SetUnlockTime(DateTimeUtil::AddSecondsTime(deviceTime, intervalSec));
}

void RewardVideoService::SetUnlockTime(int64_t deviceTime) {
    unlockTime = deviceTime;
    onUnlockTimeUpdated.Raise();
}

}  // namespace Olvo
