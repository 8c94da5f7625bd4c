/*
 * Messages that report what was read and fetch the history of events. General stories are reported
 * as a list of ids and answered with a plain SessionResponse. An event story is reported singly,
 * by event and type, and its reply carries RequestEventData, so the event can be refreshed without
 * a separate show request.
 */
#pragma once
// What the player has read, and past events.

#include "base/Clock.h"
#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/EventRecords.h"
#include "rules/records/StoryRecords.h"

namespace Olvo::Net::Api {

struct EventStoryCompleteApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::RequestEventData> requestEventData;
    FIELDS(EventStoryCompleteApiResponse, requestEventData)
};

struct EventHistoryShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    List<Rec<UserData::EventHistory>> eventHistoryList;
    FIELDS(EventHistoryShowApiResponse, eventHistoryList)
};

// The end of the first-play tutorial.
struct StoriesInit : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/stories/init"};
    // Taken from the clock when the request is constructed, so making it early would record too
    // early an end.
    int64_t initAt = Clock::DeviceNow();
    FIELDS(StoriesInit, initAt)
};

struct GeneralStoryCompleApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/stories/general/complete"};
    // A list, so several stories can be reported at once.
    List<int32_t> readIds;
    FIELDS(GeneralStoryCompleApi, readIds)
};

struct EventStoryCompleteApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = EventStoryCompleteApiResponse;
    static constexpr ApiPath PATH{"api/v1/stories/event/complete"};
    int32_t eventId = 0;
    int32_t type = 0;
    FIELDS(EventStoryCompleteApi, eventId, type)
};

struct EventHistoryShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = EventHistoryShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/event-history/show"};
    // Spelled with a capital D, unlike targetUserId in the social requests. FIELDS repeats the
    // spelling, so a rename has to change both.
    int32_t targetUserID = 0;
    FIELDS(EventHistoryShowApi, targetUserID)
};

}  // namespace Olvo::Net::Api
