#pragma once
// What was read, which events were played, and whether a review was written.

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::UserData {

struct EventStories {
    int32_t eventId = 0;
    int32_t type = 0;
    FIELDS(EventStories, eventId, type)
};

struct StoryData {
    List<Rec<EventStories>> eventStories;
    List<int32_t> generalStories = List<int32_t>::Empty();
    FIELDS(StoryData, eventStories, generalStories)
};

struct EventHistory {
    int32_t eventId = 0;  // 0: no result
    int64_t startTime = 0;
    int32_t trophyId = 0;
    int32_t type = 0;
    int32_t value = 0;  // the rank
    FIELDS(EventHistory, eventId, startTime, trophyId, type, value)
};

struct EventHistoryData {
    Rec<EventHistory> eventHistory;
    FIELDS(EventHistoryData, eventHistory)
};

struct ReviewData {
    bool isReviewed = false;
    FIELDS(ReviewData, isReviewed)
};

}  // namespace Olvo::UserData
