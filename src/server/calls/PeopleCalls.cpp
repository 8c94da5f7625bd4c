// Other players: who follows whom, their cards and their farms.

#include <algorithm>

#include "rules/api/SocialMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/people/SocialService.h"
#include "server/Call.h"
#include "server/Social.h"
#include "server/farms/Farms.h"
#include "server/farms/Neighbours.h"

namespace Olvo::Server {

using namespace Net::Api;

// Answers the calls about other players: follow counts, profile cards, paged follow lists,
// follows, likes and farm visits. The handlers look players up in the store by user id, build the
// reply from those accounts and refuse where a target can't be used. A like or a visit is written
// to the caller's own account, not to the target's. Visit also leaves a snapshot of the station it
// showed, and the help calls in StationCalls.cpp judge by it, so a visit has to come before help.
static constexpr size_t MOST_PROFILES = 200;  // in one request: well above the follow limit

static SocialCountShowApiResponse ShowCounts(Call& call, const SocialCountShowApi& request) {
    SocialCountShowApiResponse reply;
    reply.followCount = int32_t(call.store.GetFollowed(request.targetUserId).size());
    reply.followerCount = int32_t(call.store.GetFollowers(request.targetUserId).size());
    return reply;
}

static SocialProfileShowApiResponse ShowProfiles(Call& call, const SocialProfileShowApi& request) {
    // A longer list is refused whole, not cut: 200 ids pass, 201 get a 400 before an account is
    // loaded.
    if (request.targetUserIds.size() > MOST_PROFILES) return call.Refuse(400);
    // Both lists belong to the caller and are fetched once, ahead of the loop, since every card is
    // checked against them.
    const List<int32_t> followed = call.store.GetFollowed(call.userId),
                        followers = call.store.GetFollowers(call.userId);
    SocialProfileShowApiResponse reply;
    reply.profiles = List<Rec<UserData::SocialShowProfile>>::Empty();
    for (int32_t id : request.targetUserIds) {
        const auto account = call.store.Load(id);
        // An unknown id is left out without an error, so the reply can be shorter than the request
        // and has to be matched by userId, not by position.
        if (!account) continue;
        const UserData::CoreData core = Social::CoreOf(*account, call.Lang());
        auto profile = Rec<UserData::SocialShowProfile>::New();
        profile->userId = id;
        profile->name = core.name;
        profile->nameLang = core.nameLang;
        profile->icon = core.icon;
        profile->nickname = core.nickname;
        profile->level = core.lv;
        profile->isPrivate = core.isFarmPrivate;
        profile->isFollowing = followed.Has(id);
        profile->isFollowed = followers.Has(id);
        profile->isHelpRequested = Social::AsksForHelp(*account, call.Mine());
        reply.profiles.push_back(profile);
    }
    return reply;
}

static RecentlyUserShowApiResponse ShowRecent(Call& call, const RecentlyUserShowApi&) {
    RecentlyUserShowApiResponse reply;
    reply.userIds = Social::Others(call.store, call.userId);
    return reply;
}

// Cuts one page out of a list of ids. With 5 ids, offset 3 and count 10 it returns the ids at
// positions 3 and 4. A negative offset starts at 0; an offset past the end or a count of 0 or less
// gives an empty list.
template <class Reply, class Request>
static Reply Page(const List<int32_t>& ids, const Request& request) {
    Reply reply;
    reply.userIds = List<int32_t>::Empty();
    for (int64_t i = std::max(0, request.offset); i < int64_t(ids.size()) && int(reply.userIds.size()) < request.count;
         i++)
        reply.userIds.push_back(ids[size_t(i)]);
    return reply;
}

static FollowingShowApiResponse ShowFollowed(Call& call, const FollowingShowApi& request) {
    return Page<FollowingShowApiResponse>(call.store.GetFollowed(call.userId), request);
}

static FollowersShowApiResponse ShowFollowers(Call& call, const FollowersShowApi& request) {
    return Page<FollowersShowApiResponse>(call.store.GetFollowers(call.userId), request);
}

static SessionResponse Follow(Call& call, const FollowApi& request) {
    const auto account = call.store.Load(request.followUserId);
    // The player's own id gets the same refusal as an unknown one.
    if (!account || request.followUserId == call.userId) return call.Refuse(400);
    if (account->farm->coreData->isFarmPrivate) return call.Refuse(400, SocialErrorCode::FARM_PRIVATE_FAIL);
    const int limit = MasterDataManager::Setting.GetIntValue("social_follow_limit");
    // The limit itself is the highest count reachable: with a limit of 100, a player who follows
    // 99 may add one more, and one who follows 100 may not.
    if (int(call.store.GetFollowed(call.userId).size()) >= limit)
        return call.Refuse(400, SocialErrorCode::FARM_FOLLOW_LIMIT);
    call.store.Follow(call.userId, request.followUserId, call.now);
    // Comes after the change in the store, here and in Unfollow, so that whatever it reads there
    // already reflects the new state.
    Social::UpdateHelpFlag(call.store, call.Mine());
    return {};
}

static SessionResponse Unfollow(Call& call, const UnfollowApi& request) {
    call.store.Unfollow(call.userId, request.followUserId);
    Social::UpdateHelpFlag(call.store, call.Mine());
    return {};
}

static FarmLikeApiResponse Like(Call& call, const FarmLikeApi& request) {
    const auto account = call.store.Load(request.likedUserId);
    if (!account) return call.Refuse(400);
    if (account->farm->coreData->isFarmPrivate) return call.Refuse(400, SocialErrorCode::FARM_PRIVATE_FAIL);
    Farms::Refresh(call.Mine(), call.now);  // yesterday's likes are over
    // Taken after the refresh, so that both the duplicate check and the limit work on today's
    // likes.
    List<int32_t>& liked = call.Mine().farm->farmLikeData->userIds;
    const bool isNew = std::find(liked.begin(), liked.end(), request.likedUserId) == liked.end();
    // Only a new like counts against the limit. With a limit of 3 and 3 farms liked, liking one of
    // them again succeeds and changes nothing, while a fourth farm is refused.
    if (isNew && int(liked.size()) >= MasterDataManager::Setting.GetIntValue("farm_like_limit"))
        return call.Refuse(400);
    if (isNew) liked.push_back(request.likedUserId);
    FarmLikeApiResponse reply;
    reply.farmLikeData = call.Mine().farm->farmLikeData;
    return reply;
}

static SocialFarmShowApiResponse Visit(Call& call, const SocialFarmShowApi& request) {
    const auto account = call.store.Load(request.targetUserId);
    if (!account) return call.Refuse(400);
    if (account->farm->coreData->isFarmPrivate) {
        // A private farm is refused either way; the follow list only decides which error code the
        // client gets.
        const bool isFollowed = call.store.GetFollowed(call.userId).Has(request.targetUserId);
        return call.Refuse(
            400, isFollowed ? SocialErrorCode::FARM_SHOW_PRIVATE_FOLLOWING : SocialErrorCode::FARM_SHOW_PRIVATE);
    }
    // A neighbour's farm is laid first, because the reply and the snapshot below both read from
    // it.
    if (Neighbours::IsNeighbour(request.targetUserId)) Neighbours::LayFarm(*account, call.Lang(), call.now);
    const UserData::UserData1& farm = *account->farm;
    SocialFarmShowApiResponse reply;
    reply.farmData = Rec<UserData::SocialFarmData>::New();
    UserData::SocialFarmData& data = *reply.farmData;
    // A new record of its own, so that blanking the money on the next line leaves the account's
    // balance alone.
    data.coreData = Rec<UserData::CoreData>::New(Social::CoreOf(*account, call.Lang()));
    for (int32_t* secret : {&data.coreData->coin, &data.coreData->jewelFree, &data.coreData->jewelPaid}) *secret = 0;
    data.eventHistoryData = account->offers->eventHistoryData;
    data.facilityList = farm.facilityList;
    data.farmData = farm.farmData;
    data.selectedCostumes = farm.costumeList->selectedCostumes;
    data.stationData = farm.stationData;

    OwnState& own = *call.Mine().own;  // help is judged by what the player has seen
    // These three values belong together and are replaced by the next visit, so help is possible
    // only at the farm visited last.
    own.visitedId = request.targetUserId;
    own.levelAtVisit = call.Mine().farm->coreData->lv;
    own.visitedStation = farm.stationData;
    return reply;
}

static Answers peopleCalls([](Calls& calls) {
    calls.On(ShowCounts);
    calls.On(ShowProfiles);
    calls.On(ShowRecent);
    calls.On(ShowFollowed);
    calls.On(ShowFollowers);
    calls.On(Follow);
    calls.On(Unfollow);
    calls.On(Like);
    calls.On(Visit);
});

}  // namespace Olvo::Server
