#pragma once

#include "base/Event.h"
#include "base/Fields.h"

namespace Olvo::AdUtil {

// What a rewarded video is watched for.
enum class Type {
    INVALID = -1,
    SHORTEN_BUILD = 0,
    REFRESH_ORDER = 1,
    REWARD_QUEST = 2,
    TRAIN_LOAD = 3,
    DAILY_SHOP = 4,
    FARM_CM = 5,
    NIKAKUDORI = 6,
};
ENUM_NAMES(Type, INVALID, SHORTEN_BUILD, REFRESH_ORDER, REWARD_QUEST, TRAIN_LOAD, DAILY_SHOP, FARM_CM, NIKAKUDORI)

// Filled on a phone only. Elsewhere a video counts as watched at once, so there always is one.
inline Hook<bool()> IsVideoReady{"AdUtil::IsVideoReady"};
inline Event<bool> OnAvailabilityChanged;  // raised by a phone's video service
inline bool AreRewardVideosAvailable() { return !IsVideoReady || IsVideoReady(); }

}  // namespace Olvo::AdUtil
