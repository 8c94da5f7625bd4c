/*
 * Messages of the request event: one fetches its data as a whole, the other hands in a delivery. A
 * delivery answers with the orders and the status on their own, so those parts can be refreshed
 * without another show request.
 */
#pragma once

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/Amounts.h"
#include "rules/records/EventRecords.h"

namespace Olvo::Net::Api {

struct RequestEventShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::RequestEventData> requestEventData;
    FIELDS(RequestEventShowApiResponse, requestEventData)
};

struct RequestEventDeliverApiResponse : SessionResponse {
    using Base = SessionResponse;
    List<Rec<UserData::BoxData>> boxDataList;
    // A list although the request names a single index, so one delivery can bring back several
    // orders.
    List<Rec<UserData::RequestEventOrder>> orders;
    Rec<UserData::RequestEventStatus> status;
    FIELDS(RequestEventDeliverApiResponse, boxDataList, orders, status)
};

struct RequestEventShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = RequestEventShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/event/request/show"};
    int64_t getAt = 0;
    FIELDS(RequestEventShowApi, getAt)
};

struct RequestEventDeliverApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = RequestEventDeliverApiResponse;
    static constexpr ApiPath PATH{"api/v1/event/request/deliver"};
    int64_t deliveredAt = 0;
    int32_t index = 0;
    // Supplied by the sender. Left at 0, the request would report a delivery that earns nothing.
    int32_t point = 0;  // what the delivery earns
    FIELDS(RequestEventDeliverApi, deliveredAt, index, point)
};

}  // namespace Olvo::Net::Api
