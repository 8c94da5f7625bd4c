/*
 * Messages that read other players' data and that follow, unfollow or like them. The follow,
 * follower and recent lists come back as bare user ids, and SocialProfileShowApi takes such a list
 * and brings the profiles, so showing a list of cards takes one request after the other. Requests
 * aimed at a player or a list of players can be constructed with that target in one step, or
 * without it and filled in later.
 */
#pragma once
// Other players: who follows whom, their cards and their farms.

#include "base/Clock.h"
#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/SocialRecords.h"

namespace Olvo::Net::Api {

struct SocialCountShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    // These counts are not tied to a page. FollowingShowApi and FollowersShowApi fetch ids by
    // count and offset, so the length of one fetched list need not match them.
    int32_t followCount = 0;
    int32_t followerCount = 0;
    FIELDS(SocialCountShowApiResponse, followCount, followerCount)
};

struct SocialFarmShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::SocialFarmData> farmData;
    FIELDS(SocialFarmShowApiResponse, farmData)
};

struct SocialProfileShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    List<Rec<UserData::SocialShowProfile>> profiles;
    FIELDS(SocialProfileShowApiResponse, profiles)
};

struct RecentlyUserShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    List<int32_t> userIds;
    FIELDS(RecentlyUserShowApiResponse, userIds)
};

struct FollowingShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    List<int32_t> userIds;
    FIELDS(FollowingShowApiResponse, userIds)
};

struct FollowersShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    List<int32_t> userIds;
    FIELDS(FollowersShowApiResponse, userIds)
};

struct FarmLikeApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::FarmLikeData> farmLikeData;
    FIELDS(FarmLikeApiResponse, farmLikeData)
};

struct SocialCountShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SocialCountShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/social/count/show"};
    // The constructor's argument has the same name. In its initializer the outer name is this
    // member and the inner one the argument, so an argument of 42 makes the member 42 and no
    // argument makes it 0.
    int32_t targetUserId = 0;
    FIELDS(SocialCountShowApi, targetUserId)

    explicit SocialCountShowApi(int32_t targetUserId = 0) : targetUserId(targetUserId) {}
};

struct SocialFarmShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SocialFarmShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/social/farm/show"};
    // The constructor is explicit, so a bare number does not silently turn into a request. That
    // helps here, where several request types take one user id.
    int32_t targetUserId = 0;
    FIELDS(SocialFarmShowApi, targetUserId)

    explicit SocialFarmShowApi(int32_t targetUserId = 0) : targetUserId(targetUserId) {}
};

struct SocialProfileShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SocialProfileShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/social/profile/show"};
    // One request can ask for several players. The constructor moves its own argument into this
    // member and does not read the argument afterwards.
    List<int32_t> targetUserIds;
    FIELDS(SocialProfileShowApi, targetUserIds)

    explicit SocialProfileShowApi(List<int32_t> targetUserIds = {}) : targetUserIds(std::move(targetUserIds)) {}
};

struct RecentlyUserShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = RecentlyUserShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/social/recently/show"};
    // Names no fields, as this request adds none to its base; it takes no target and no page.
    FIELDS(RecentlyUserShowApi)
};

struct FollowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/social/follow"};
    int32_t followUserId = 0;
    FIELDS(FollowApi, followUserId)

    explicit FollowApi(int32_t followUserId = 0) : followUserId(followUserId) {}
};

struct UnfollowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/social/unfollow"};
    // The player to stop following, despite the name. The fields match those of FollowApi, so the
    // type chosen, with its PATH, decides which of the two happens.
    int32_t followUserId = 0;
    FIELDS(UnfollowApi, followUserId)

    explicit UnfollowApi(int32_t followUserId = 0) : followUserId(followUserId) {}
};

struct FollowingShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = FollowingShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/social/follows/show"};
    // Count and offset both start at 0, so the sender has to set the size of the page it wants.
    int32_t count = 0;
    int32_t offset = 0;
    FIELDS(FollowingShowApi, count, offset)
};

struct FollowersShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = FollowersShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/social/followers/show"};
    int32_t count = 0;
    int32_t offset = 0;
    FIELDS(FollowersShowApi, count, offset)
};

struct FarmLikeApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = FarmLikeApiResponse;
    static constexpr ApiPath PATH{"api/v1/social/farm/like"};
    // The constructor sets likedUserId alone, so this default still runs and holds the moment the
    // request was made. If it is sent later, that earlier time goes with it.
    int64_t likedAt = Clock::DeviceNow();
    int32_t likedUserId = 0;
    FIELDS(FarmLikeApi, likedAt, likedUserId)

    explicit FarmLikeApi(int32_t likedUserId = 0) : likedUserId(likedUserId) {}
};

}  // namespace Olvo::Net::Api
