#pragma once

#include <cstdint>

#include "rules/player/AdUtil.h"

namespace Olvo {

namespace UserData {
struct RewardVideosData;
}

// Whether the player may watch a rewarded video now. Three kinds have a cool-down here: the order refresh, the train
// load and the farm's advert.
class RewardVideosService {
public:
    static void SetEntity(const UserData::RewardVideosData& entity);

    static bool CanWatchVideo();  // allowed to, and one is ready
    static bool CanWatchVideo(AdUtil::Type type, int64_t deviceTime);
    static int GetIntervalSec(AdUtil::Type type);  // 0 without a cool-down

    static void SetWatchTime(AdUtil::Type type, int64_t deviceTime);  // the video popup does this
    static void RestoreTrainLoadTime();  // somebody else had loaded the slot: the last watch does not count
};

}  // namespace Olvo
