#pragma once

#include "rules/records/Amounts.h"

namespace Olvo::UserData {

struct StationUnlockData {
    int64_t unlockTime = 0;  // end of the repair; 0 or less: not begun
    bool unlocked = false;
    FIELDS(StationUnlockData, unlockTime, unlocked)
};

// One cargo slot of a train.
struct TrainItem {
    int32_t index = 0;
    bool loaded = false;
    int32_t itemId = 0;
    int32_t itemCount = 0;
    bool helpRequested = false;
    bool helpCompleted = false;
    bool helpRewardSent = false;
    int32_t helperId = 0;
    Str helperName;
    Str helperLang;
    int32_t helperProfileIconId = 0;
    FIELDS(TrainItem, index, loaded, itemId, itemCount, helpRequested, helpCompleted, helpRewardSent, helperId,
           helperName, helperLang, helperProfileIconId)
};

struct TrainData {
    int32_t index = 0;
    int64_t arrivalTime = 0;  // 0: it stands at the station
    int64_t departureTime = 0;
    List<Rec<TrainItem>> items;
    Rec<PresentData> rewardItem;
    FIELDS(TrainData, index, arrivalTime, departureTime, items, rewardItem)
};

struct StationData {
    Rec<StationUnlockData> station;
    List<Rec<TrainData>> trains;  // those that are unlocked, in any order
    FIELDS(StationData, station, trains)
};

}  // namespace Olvo::UserData
