#pragma once
// Other players: their cards, their farms, and what links them to this one.

#include "rules/records/CoreData.h"
#include "rules/records/FarmRecords.h"
#include "rules/records/StationRecords.h"
#include "rules/records/StoryRecords.h"

namespace Olvo::UserData {

// The players whose farms this one has liked.
struct FarmLikeData {
    List<int32_t> userIds = List<int32_t>::Empty();
    FIELDS(FarmLikeData, userIds)
};

struct FollowingUserData {
    bool helpRequested = false;  // somebody followed asks for help with a train
    FIELDS(FollowingUserData, helpRequested)
};

struct SocialShowProfile {
    Str nameLang;
    int32_t icon = 0;
    bool isFollowed = false;
    bool isFollowing = false;
    bool isHelpRequested = false;
    bool isPrivate = false;
    int32_t level = 0;
    Str name;
    int32_t nickname = 0;
    int32_t userId = 0;
    int32_t index = 0;  // order in the follow list, highest first
    FIELDS(SocialShowProfile, nameLang, icon, isFollowed, isFollowing, isHelpRequested, isPrivate, level, name,
           nickname, userId, index)
};

// A farm as a visitor sees it.
struct SocialFarmData {
    Rec<CoreData> coreData;
    Rec<EventHistoryData> eventHistoryData;
    Rec<FacilityList> facilityList;
    Rec<FarmData> farmData;
    List<int32_t> selectedCostumes = List<int32_t>::Empty();
    Rec<StationData> stationData;
    FIELDS(SocialFarmData, coreData, eventHistoryData, facilityList, farmData, selectedCostumes, stationData)
};

}  // namespace Olvo::UserData
