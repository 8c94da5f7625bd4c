/*
 * Decides by kind whether a rewarded video may be watched, from one switch for the account and a
 * map of timers. SetEntity fills both from the login document, and the queries and SetWatchTime
 * then look their timer up in that map. A kind without a timer has no waiting time, and setting a
 * watch time for it does nothing.
 */
#include "rules/player/RewardVideosService.h"

#include <map>
#include <memory>
#include <utility>

#include "base/Log.h"
#include "rules/Services.h"
#include "rules/player/FarmCMService.h"
#include "rules/player/RewardVideoService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct RewardVideosState {
    bool enabled = false;
    std::map<AdUtil::Type, std::shared_ptr<RewardVideoService>> typeDic;
    int64_t previousTrainUnlockTime = 0;
};
ServiceState<RewardVideosState> rewardVideosState;

// A document without video data is replaced by a default record, so state from an earlier login
// does not linger.
Receives<UserData::UserData2> receiveRewardVideos(UserData2Place::REWARD_VIDEOS, [](UserData::UserData2& data) {
    RewardVideosService::SetEntity(data.rewardVideoData ? *data.rewardVideoData : UserData::RewardVideosData());
});

// The pointer is borrowed from the map, which SetEntity replaces, so it should not be kept beyond
// the call.
RewardVideoService* FindVideoTimer(AdUtil::Type type) {
    const auto found = rewardVideosState->typeDic.find(type);
    return found == rewardVideosState->typeDic.end() ? nullptr : found->second.get();
}

}  // namespace

void RewardVideosService::SetEntity(const UserData::RewardVideosData& entity) {
    rewardVideosState->enabled = entity.enabled;
    // The farm's timer comes from FarmCMService instead of being made here, and the map shares
    // ownership of it.
    rewardVideosState->typeDic = {
        {AdUtil::Type::REFRESH_ORDER,
         std::make_shared<RewardVideoService>("reward_video_interval_sec_order_refresh", entity.orderRefresh)},
        {AdUtil::Type::TRAIN_LOAD,
         std::make_shared<RewardVideoService>("reward_video_interval_sec_train_load", entity.trainLoad)},
        {AdUtil::Type::FARM_CM, FarmCMService::Init(entity.farm)},
    };
}

bool RewardVideosService::CanWatchVideo() { return rewardVideosState->enabled && AdUtil::AreRewardVideosAvailable(); }

bool RewardVideosService::CanWatchVideo(AdUtil::Type type, int64_t deviceTime) {
    const RewardVideoService* timer = FindVideoTimer(type);
    return CanWatchVideo() && (!timer || timer->CanWatchVideo(deviceTime));
}

int RewardVideosService::GetIntervalSec(AdUtil::Type type) {
    const RewardVideoService* timer = FindVideoTimer(type);
    return timer ? timer->GetIntervalSec() : 0;
}

void RewardVideosService::SetWatchTime(AdUtil::Type type, int64_t deviceTime) {
    RewardVideoService* timer = FindVideoTimer(type);
    if (!timer) return;
    Log::Plain("RewardVideoService SetWatchTime ", NamesOf(type)[int(type) + 1].name, " ", deviceTime);
    // Saved before SetWatchTime overwrites it, so that RestoreTrainLoadTime can undo this watch.
    if (type == AdUtil::Type::TRAIN_LOAD) rewardVideosState->previousTrainUnlockTime = timer->GetUnlockTime();
    timer->SetWatchTime(deviceTime);
}

void RewardVideosService::RestoreTrainLoadTime() {
    if (RewardVideoService* timer = FindVideoTimer(AdUtil::Type::TRAIN_LOAD))
        timer->SetUnlockTime(std::exchange(rewardVideosState->previousTrainUnlockTime, 0));
}

}  // namespace Olvo
