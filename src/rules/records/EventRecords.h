/*
 * Describes two events of different shape. A request event carries its orders, rewards and the
 * player's status in one record. A visitor event keeps the status beside the event and adds
 * records for the player's standing and for ranking rows.
 */
#pragma once
// The request event and the visitor event.

#include "rules/records/BonusRecords.h"

namespace Olvo::UserData {

// One order asks for a single kind of item, itemAmount pieces of itemId, and names the xp it is
// worth.
struct RequestEventOrder {
    int32_t charaId = 0;
    int32_t index = 0;  // place in the queue; the front gives the most points
    int32_t itemAmount = 0;
    int32_t itemId = 0;
    int32_t xp = 0;
    FIELDS(RequestEventOrder, charaId, index, itemAmount, itemId, xp)
};

struct RequestEventReward {
    int32_t amount = 0;
    int32_t index = 0;
    int32_t point = 0;
    // Holds the number of a PresentType, and targetId picks the thing within that kind: 202 with
    // targetId 7 and amount 2 means two of decoration 7.
    int32_t presentType = 0;
    int32_t targetId = 0;
    FIELDS(RequestEventReward, amount, index, point, presentType, targetId)
};

struct RequestEventStatus {
    int32_t point = 0;
    // Progress is kept as a number here, whereas VisitorEvent lists the received rewards one by
    // one.
    int32_t rewardReceiveCount = 0;
    FIELDS(RequestEventStatus, point, rewardReceiveCount)
};

struct RequestEvent {
    int32_t bgImg = 0;
    int32_t buttonImg = 0;
    int64_t endTime = 0;
    int32_t id = 0;
    Str name;
    List<Rec<RequestEventOrder>> orders;
    List<Rec<RequestEventReward>> rewards;
    int64_t startTime = 0;
    Rec<RequestEventStatus> status;
    int32_t talkGroupId = 0;
    int32_t talkImg = 0;
    FIELDS(RequestEvent, bgImg, buttonImg, endTime, id, name, orders, rewards, startTime, status, talkGroupId, talkImg)
};

struct RequestEventData {
    Rec<RequestEvent> requestEvent;
    FIELDS(RequestEventData, requestEvent)
};

struct VisitorEventReward {
    int32_t amount = 0;
    int32_t no = 0;
    // Visitor points have 64 bits throughout, request event points only 32, so the two should not
    // share a narrower variable.
    int64_t point = 0;
    int32_t presentType = 0;
    int32_t targetId = 0;
    FIELDS(VisitorEventReward, amount, no, point, presentType, targetId)
};

struct VisitorEventStatus {
    bool initialized = false;  // the player has joined
    int64_t point = 0;
    int32_t rank = 0;
    FIELDS(VisitorEventStatus, initialized, point, rank)
};

struct VisitorEvent {
    int32_t id = 0;    // 0 or less: no event
    int32_t type = 0;  // its row in the table of visitor events
    List<Rec<VisitorEventReward>> rewards;
    List<int32_t> receivedRewards;
    int64_t startTime = 0;
    int64_t endTime = 0;
    int64_t aggregationCompleteTime = 0;
    // Unlike id, where 0 or less means that there is no event, such a value here leaves the result
    // open without end.
    int64_t resultAnnouncementEndTime = 0;  // 0 or less: never ends
    // The costumes and decorations that raise this event's points, in a strong and a weak group.
    Rec<BonusInfo> bonusInfo;
    FIELDS(VisitorEvent, id, type, rewards, receivedRewards, startTime, endTime, aggregationCompleteTime,
           resultAnnouncementEndTime, bonusInfo)
};

struct VisitorEventData {
    Rec<VisitorEvent> visitorEvent;
    Rec<VisitorEventStatus> status;
    FIELDS(VisitorEventData, visitorEvent, status)
};

// The player's own standing.
struct PointRank {
    int64_t point = 0;
    int32_t rank = 0;
    FIELDS(PointRank, point, rank)
};

// One row of a ranking.
struct SocialVisitorEventStatus {
    int32_t icon = 0;
    bool isFarmPrivate = false;
    Str name;
    Str nameLang;
    int32_t nickname = 0;
    int64_t point = 0;
    int32_t rank = 0;
    int32_t userId = 0;
    FIELDS(SocialVisitorEventStatus, icon, isFarmPrivate, name, nameLang, nickname, point, rank, userId)
};

}  // namespace Olvo::UserData
