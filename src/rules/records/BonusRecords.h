#pragma once
// Login bonus, rewarded videos and the campaigns that raise what the farm gives.

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::UserData {

struct LoginBonusItem {
    int32_t count = 0;  // the day, from 1
    int32_t amount = 0;
    int32_t targetId = 0;
    int32_t presentType = 0;
    FIELDS(LoginBonusItem, count, amount, targetId, presentType)
};

struct LoginBonus {
    int32_t id = 0;
    int32_t receivedCount = 0;
    int64_t endTime = 0;
    int32_t imageID = 0;
    List<Rec<LoginBonusItem>> loginBonusItems;
    int64_t lastReceivedAt = 0;
    int64_t startTime = 0;  // its time of day is when a new day's reward becomes due
    Str title;
    FIELDS(LoginBonus, id, receivedCount, endTime, imageID, loginBonusItems, lastReceivedAt, startTime, title)
};

struct LoginBonusData {
    List<Rec<LoginBonus>> loginBonuses;
    FIELDS(LoginBonusData, loginBonuses)
};

// When a video of each kind was last watched; 0: never.
struct RewardVideosData {
    bool enabled = false;
    int64_t farm = 0;
    int64_t orderRefresh = 0;
    int64_t trainLoad = 0;
    FIELDS(RewardVideosData, enabled, farm, orderRefresh, trainLoad)
};

struct BonusCampaign {
    int32_t id = 0;
    int32_t type = 0;  // 0: no bonus
    int64_t startTime = 0;
    int64_t endTime = 0;  // the first moment without the bonus
    bool campaignSeen = false;
    FIELDS(BonusCampaign, id, type, startTime, endTime, campaignSeen)
};

// What raises the points of the visitor event, strongly (A) or a little (B).
struct BonusInfo {
    List<int32_t> costumeA;
    List<int32_t> costumeB;
    List<int32_t> decoA;
    List<int32_t> decoB;
    FIELDS(BonusInfo, costumeA, costumeB, decoA, decoB)
};

struct DecoBonusBase {
    int32_t id = 0;  // 0: no campaign
    int64_t startTime = 0;
    int64_t endTime = 0;  // the last moment of the bonus
    FIELDS(DecoBonusBase, id, startTime, endTime)
};

struct DecoBonusItem {
    int32_t decoId = 0;
    int32_t ratio = 0;  // per cent taken off production times
    FIELDS(DecoBonusItem, decoId, ratio)
};

struct DecoBonusData {
    Rec<DecoBonusBase> decoBonusBase;
    List<Rec<DecoBonusItem>> items;
    FIELDS(DecoBonusData, decoBonusBase, items)
};

}  // namespace Olvo::UserData
