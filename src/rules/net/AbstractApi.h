#pragma once
// The bases of all requests. BeforeCreateJson fills their members when the request is queued; it is no virtual
// operation, since the queue knows the request's type.

#include "base/Fields.h"
#include "base/Types.h"
#include "rules/net/ApiPath.h"

namespace Olvo {

struct AbstractApi {
    int64_t t = 0;  // device clock when the request was queued, in Unix milliseconds
    FIELDS(AbstractApi, t)
    void BeforeCreateJson();
};

struct AbstractUserIdApi : AbstractApi {
    using Base = AbstractApi;
    int32_t userId = 0;
    FIELDS(AbstractUserIdApi, userId)
    void BeforeCreateJson();
};

// Of the requests that change the player's state: they claim the state that results from the action.
struct AbstractUpdatedStatusApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    Str updatedStatus;     // digest of the text below
    Str updatedStatusRaw;  // UpdatedStatus::Create...(), set by the caller; never travels
    FIELDS(AbstractUpdatedStatusApi, updatedStatus, updatedStatusRaw)
    void BeforeCreateJson();
};

}  // namespace Olvo
