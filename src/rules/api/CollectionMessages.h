/*
 * Three pairs of requests with the same pattern: a check sends a list of ids that were seen, an
 * update sends what is worn. All are answered by a bare SessionResponse, which brings no
 * collection data of its own, so the caller must already know the new state.
 */
#pragma once
// Costumes, profile icons and nicknames: what was seen (check) and what is worn (update).

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"

namespace Olvo::Net::Api {

struct CostumeCheckApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/costume/check"};
    List<int32_t> costumeIds;
    FIELDS(CostumeCheckApi, costumeIds)
};

// Send the whole outfit even when a single piece changes, since the list stands for all that is
// worn.
struct CostumeUpdateApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/costume/update"};
    List<int32_t> costumeIds;  // all that one character wears from now on
    FIELDS(CostumeUpdateApi, costumeIds)
};

struct IconCheckApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/icon/check"};
    List<int32_t> iconIds;
    FIELDS(IconCheckApi, iconIds)
};

struct IconUpdateApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/icon/update"};
    // One id and not a list as for costumes: a new icon takes the place of the old.
    int32_t iconId = 0;
    FIELDS(IconUpdateApi, iconId)
};

struct NicknameCheckApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/nickname/check"};
    List<int32_t> nicknameIds;
    FIELDS(NicknameCheckApi, nicknameIds)
};

struct NicknameUpdateApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/nickname/update"};
    int32_t nicknameId = 0;
    FIELDS(NicknameUpdateApi, nicknameId)
};

}  // namespace Olvo::Net::Api
