/*
 * Requests and answers for the login bonus, the bonus campaign and the deco bonus. The three show
 * requests each bring one record, and LoginBonusReceiveApi claims a day. The times are not filled
 * in here: receivedAt and getAt stay 0 until the caller sets them.
 */
#pragma once
// Login bonus and campaigns.

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/BonusRecords.h"

namespace Olvo::Net::Api {

struct LoginBonusShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::LoginBonusData> loginBonusData;
    FIELDS(LoginBonusShowApiResponse, loginBonusData)
};

struct BonusCampaignShowResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::BonusCampaign> bonusCampaign;
    FIELDS(BonusCampaignShowResponse, bonusCampaign)
};

struct DecoBonusShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::DecoBonusData> decoBonusData;
    FIELDS(DecoBonusShowApiResponse, decoBonusData)
};

// The answer is a bare SessionResponse with no reward in it, so a caller that wants fresh bonus
// data has to ask with LoginBonusShowApi.
struct LoginBonusReceiveApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/login-bonus/receive"};
    int32_t count = 0;  // the day, from 1
    int32_t id = 0;
    int64_t receivedAt = 0;
    FIELDS(LoginBonusReceiveApi, count, id, receivedAt)
};

struct LoginBonusShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = LoginBonusShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/login-bonus/show"};
    int64_t getAt = 0;
    // A list, where LoginBonusReceiveApi takes a single id: one request can ask about several.
    List<int32_t> ids;
    FIELDS(LoginBonusShowApi, getAt, ids)
};

struct BonusCampaignShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = BonusCampaignShowResponse;
    static constexpr ApiPath PATH{"api/v1/bonus-campaign/show"};
    int64_t getAt = 0;
    FIELDS(BonusCampaignShowApi, getAt)
};

struct DecoBonusShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = DecoBonusShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/deco-bonus/show"};
    int64_t getAt = 0;
    FIELDS(DecoBonusShowApi, getAt)
};

}  // namespace Olvo::Net::Api
