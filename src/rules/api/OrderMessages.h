/*
 * Messages that deliver, cancel, refresh by video or shorten an order. The first three answer with
 * OrderApiResponse, so the caller can fill the slot from the reply without asking again.
 * Shortening answers with a plain SessionResponse and brings no order back.
 */
#pragma once

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/BoardRecords.h"

namespace Olvo::Net::Api {

// The next order of the slot.
struct OrderApiResponse : UserData::OrderData {
    using Base = UserData::OrderData;
    // The base is OrderData and not SessionResponse, so the session needs a field of its own. The
    // order's values are inherited members beside it.
    Rec<SessionData> session;
    FIELDS(OrderApiResponse, session)
};

struct OrderDeliverApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = OrderApiResponse;
    static constexpr ApiPath PATH{"api/v1/orders/deliver"};
    int32_t orderId = 0;
    bool isBonusEnabled = false;
    int64_t deliveredAt = 0;
    FIELDS(OrderDeliverApi, orderId, isBonusEnabled, deliveredAt)
};

struct OrderCancelApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = OrderApiResponse;
    static constexpr ApiPath PATH{"api/v1/orders/cancel"};
    int32_t orderId = 0;
    int64_t canceledAt = 0;
    FIELDS(OrderCancelApi, orderId, canceledAt)
};

struct OrderVideoRefresh : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = OrderApiResponse;
    static constexpr ApiPath PATH{"api/v1/orders/video-refresh"};
    // Names the order that gives way; the order in the reply is the one that follows it.
    int32_t orderId = 0;
    int64_t refreshedAt = 0;
    FIELDS(OrderVideoRefresh, orderId, refreshedAt)
};

struct OrderShorten : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/orders/shorten"};
    int32_t orderId = 0;
    int64_t shortenedAt = 0;
    FIELDS(OrderShorten, orderId, shortenedAt)
};

}  // namespace Olvo::Net::Api
