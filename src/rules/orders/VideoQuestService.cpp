/*
 * Adds to the base quest an unlocked flag, which Update sets when the lock has run out and a
 * reward clears again.
 */
#include "rules/orders/VideoQuestService.h"

#include "rules/api/QuestMessages.h"
#include "rules/player/RewardVideosService.h"

namespace Olvo {

bool VideoQuestService::IsAvailable() const { return unlocked && RewardVideosService::CanWatchVideo(); }

void VideoQuestService::Reset() {
    SetData(nullptr);
    unlocked = false;
}

bool VideoQuestService::Update(int64_t now) {
    // Stops here once unlocked, so the end of a lock is reported at most once.
    if (unlocked || !master) return false;
    unlocked = now >= data->lockEndTime;
    return IsAvailable();
}

void VideoQuestService::ReceiveReward(int64_t watchTime, OptionalPosition screenPosition,
                                      std::function<void()> onSucceeded) {
    if (!master) return;
    // The lock counts from the time of watching, the same time that the request carries.
    Lock(watchTime, "reward_video_interval_sec_quest");
    unlocked = false;
    Net::Api::QuestVideoWatchApi api;
    api.watchedAt = watchTime;
    BaseQuestService::ReceiveReward(api, watchTime, screenPosition, std::move(onSucceeded));
}

}  // namespace Olvo
