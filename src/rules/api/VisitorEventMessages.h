/*
 * Describes the requests about visitor events and the replies to them as plain data, with no logic
 * of their own. Each request names its reply type through Response and its server path through
 * PATH, so a sender can learn both from the request type alone. Requests build on
 * AbstractUserIdApi or AbstractUpdatedStatusApi, replies on SessionResponse. In each struct,
 * FIELDS lists exactly the members that the struct itself declares, in the same order, and leaves
 * out those of its Base.
 */
#pragma once

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/Amounts.h"
#include "rules/records/EventRecords.h"

namespace Olvo::Net::Api {

struct VisitorEventShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::VisitorEvent> visitorEvent;
    FIELDS(VisitorEventShowApiResponse, visitorEvent)
};

struct VisitorEventStartApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::VisitorEventStatus> status;
    FIELDS(VisitorEventStartApiResponse, status)
};

struct VisitorEventStatusShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    // A PointRank, unlike the status in the reply to a start, which is a VisitorEventStatus. The
    // shared field name does not make the two interchangeable.
    Rec<UserData::PointRank> status;
    FIELDS(VisitorEventStatusShowApiResponse, status)
};

struct VisitorEventFollowShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    List<Rec<UserData::SocialVisitorEventStatus>> statusList;
    FIELDS(VisitorEventFollowShowApiResponse, statusList)
};

struct VisitorEventTopShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    List<Rec<UserData::SocialVisitorEventStatus>> statusList;
    FIELDS(VisitorEventTopShowApiResponse, statusList)
};

struct VisitorEventReceiveApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::BoxData> boxData;  // when the reward is a box
    FIELDS(VisitorEventReceiveApiResponse, boxData)
};

struct VisitorEventShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = VisitorEventShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/visitorevent/show"};
    int64_t getAt = 0;
    FIELDS(VisitorEventShowApi, getAt)
};

struct VisitorEventStartApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = VisitorEventStartApiResponse;
    static constexpr ApiPath PATH{"api/v1/visitorevent/start"};
    int32_t eventId = 0;
    int64_t startedAt = 0;
    FIELDS(VisitorEventStartApi, eventId, startedAt)
};

struct VisitorEventStatusShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = VisitorEventStatusShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/visitorevent/status/show"};
    int32_t eventId = 0;
    int64_t getAt = 0;
    FIELDS(VisitorEventStatusShowApi, eventId, getAt)
};

struct VisitorEventFollowShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = VisitorEventFollowShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/visitorevent/status/follow/show"};
    // The event alone selects the list: this request has no getAt, while the other three show
    // requests carry one.
    int32_t eventId = 0;
    FIELDS(VisitorEventFollowShowApi, eventId)
};

struct VisitorEventTopShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = VisitorEventTopShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/visitorevent/status/top/show"};
    int32_t eventId = 0;
    int64_t getAt = 0;
    FIELDS(VisitorEventTopShowApi, eventId, getAt)
};

// Taking rewards is the one request here that builds on AbstractUpdatedStatusApi.
struct VisitorEventReceiveApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = VisitorEventReceiveApiResponse;
    static constexpr ApiPath PATH{"api/v1/visitorevent/receive"};
    int32_t eventId = 0;
    int64_t receivedAt = 0;
    // One request can name several rewards of the same event, but the reply has room for a single
    // box.
    List<int32_t> rewardNumbers;
    FIELDS(VisitorEventReceiveApi, eventId, receivedAt, rewardNumbers)
};

}  // namespace Olvo::Net::Api
