/*
 * Messages that list the presents, list their history and receive chosen ones. Both listing
 * requests pick a page by count and offset, and their replies wrap a single record. Receiving
 * takes a list of ids, so several presents can go in one request.
 */
#pragma once
// The present box.

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/Amounts.h"
#include "rules/records/InboxRecords.h"

namespace Olvo::Net::Api {

struct InboxShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::InboxData> inboxData;
    FIELDS(InboxShowApiResponse, inboxData)
};

struct InboxHistoryApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::InboxHistoryData> inboxHistoryData;
    FIELDS(InboxHistoryApiResponse, inboxHistoryData)
};

struct InboxReceiveApiResponse : SessionResponse {
    using Base = SessionResponse;
    // A single record although the request's inboxIds is a list, so the reply has no entry per
    // present.
    Rec<UserData::BoxData> boxData;  // when a box was received
    FIELDS(InboxReceiveApiResponse, boxData)
};

struct InboxShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = InboxShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/inboxes/show"};
    int32_t count = 0;
    int32_t offset = 0;
    // Stays 0 until the sender sets it. InboxHistoryApi pages in the same way but has no such
    // time.
    int64_t getAt = 0;
    FIELDS(InboxShowApi, count, offset, getAt)
};

struct InboxHistoryApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = InboxHistoryApiResponse;
    static constexpr ApiPath PATH{"api/v1/inboxes/history"};
    int32_t count = 0;
    int32_t offset = 0;
    FIELDS(InboxHistoryApi, count, offset)
};

struct InboxReceiveApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = InboxReceiveApiResponse;
    static constexpr ApiPath PATH{"api/v1/inboxes/receive"};
    List<Rec<UserData::InboxId>> inboxIds;
    int64_t receivedAt = 0;
    FIELDS(InboxReceiveApi, inboxIds, receivedAt)
};

}  // namespace Olvo::Net::Api
