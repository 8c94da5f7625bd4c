/*
 * Holds what the game knows of other players: the follow, follower and recent lists, the likes,
 * the counts and the farm being visited. It all sits in one SocialEntity, which starts afresh when
 * the account's document arrives. Lists take two steps: GetFollows, GetFollowers or
 * GetRecentlyUser bring user ids, and GetProfiles turns ids into profiles and keeps them in the
 * list it is told. The follow list is kept sorted with those who ask for help in front, and a
 * single flag tells whether anybody followed does. Follows, syncs and visits adjust both without
 * fetching the list again.
 */
#include "rules/people/SocialService.h"

#include <algorithm>
#include <tuple>

#include "base/Clock.h"
#include "rules/Services.h"
#include "rules/api/SocialMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/people/VisitedFarmCheck.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/SyncRecords.h"
#include "rules/records/UserDocuments.h"
#include "rules/station/SocialStationService.h"

namespace Olvo {

namespace {

using Profile = SocialService::Profile;
using Profiles = SocialService::Profiles;

struct SocialEntity {
    Rec<UserData::SocialFarmData> socialFarmData;
    Profile socialShowProfile;
    Rec<UserData::FarmLikeData> farmLikeData;
    Profiles selectedList;
    // Set by the error of the last visit and cleared by ForgetVisit.
    bool isOtherUserFarmHigherVersion = false;
    int64_t lastFarmLoadedTime = 0, lastProfileLoadedTime = 0;
    int followCount = 0, followerCount = 0;
    Profiles followProfileList, followerProfileList, recentlyProfileList;
    // The combined answer: isHelpBeyondList, or somebody on the fetched follow list who asks.
    bool followingUserHelpRequested = false;
    // The server says that somebody asks, and the follow list has not been fetched since.
    bool isHelpBeyondList = false;
    // True once the follow list has been fetched, until a sync brings a help flag that differs
    // from the known one.
    bool isFollowingCache = false;
};
ServiceState<SocialEntity> social;

Receives<UserData::UserData1> receiveSocial(UserData1Place::SOCIAL, [](UserData::UserData1& data) {
    *social = {};
    social->farmLikeData = data.farmLikeData;
    // Both flags start from the document, as the follow list is empty now and can't tell. They are
    // set directly, so no change is raised for loading.
    social->followingUserHelpRequested = social->isHelpBeyondList = data.followingUserData->helpRequested;
});

Receives<UserData::SyncData> syncSocial(SyncDataPlace::SOCIAL, [](UserData::SyncData& data) {
    SocialService::SyncData(data.farmLikeData, data.followingUserData);
});

void SetHelpRequested(bool value) {
    // Listeners hear of real changes only, so this can be called after each update of a list.
    if (std::exchange(social->followingUserHelpRequested, value) != value)
        SocialService::OnFollowingUserHelpChanged.Raise(value);
}

void UpdateHelpRequested() {
    SetHelpRequested(social->isHelpBeyondList ||
                     std::ranges::any_of(social->followProfileList, [](auto& one) { return one->isHelpRequested; }));
}

// What was seen on a visit is newer than any list.
AtRulesStart startSocial([] {
    SocialStationService::OnHelpRequestChanged.Always([](int userId, bool isHelpRequested) {
        bool isFollowed = false;
        for (Profiles* list : {&social->followProfileList, &social->followerProfileList, &social->recentlyProfileList})
            for (const Profile& profile : *list) {
                // The same user may stand in several lists with a record in each, so the search
                // goes on after a match.
                if (profile->userId != userId) continue;
                profile->isHelpRequested = isHelpRequested;
                isFollowed |= list == &social->followProfileList;
            }
        // The other two lists have no part in the help flag and are not sorted by it.
        if (isFollowed) SocialService::SortFollowListAndUpdateHelpRequested();
    });
});

Profile* FindProfile(Profiles& list, int userId) {
    // Returns the place in the list, not a copy, so that a caller can put a newer profile there.
    // The pointer holds only until the list is changed.
    const auto found = std::ranges::find_if(list, [userId](const Profile& one) { return one->userId == userId; });
    return found == list.end() ? nullptr : &*found;
}

// Numbers them from the highest down to 0, in the order of the numbers they bring.
void SetProfileIndex(Profiles& list) {
    // Indexes 5, 9 and 2 are put in the order 9, 5, 2 and become 2, 1, 0. The sort is stable, so
    // profiles that all bring 0 keep the order in which they came.
    std::ranges::stable_sort(list, std::greater(), [](const Profile& one) { return one->index; });
    int index = int(list.size());
    for (const Profile& profile : list) profile->index = --index;
}

// Also marks the user's entries in the other two lists, which may be different records from the
// one given.
void MarkFollowing(const Profile& profile, bool isFollowing) {
    profile->isFollowing = isFollowing;
    for (Profiles* list : {&social->recentlyProfileList, &social->followerProfileList})
        if (Profile* same = FindProfile(*list, profile->userId)) (*same)->isFollowing = isFollowing;
}

void TakeOffFollowList(int userId) {
    // Compares ids, since the list may hold another record of the same user.
    std::erase_if(social->followProfileList, [userId](const Profile& one) { return one->userId == userId; });
}

Profiles WithoutNulls(Profiles profiles) {
    // The rest of the code reads the entries of the lists without testing them for null.
    std::erase(profiles, nullptr);
    return profiles;
}

template <class Request>
void AskForIds(Request api, SocialService::OnIds onExecuted) {
    ApiHandler::SendQueue(api, [onExecuted](const Rec<typename Request::Response>& reply) {
        if (onExecuted) onExecuted(reply->userIds);
    });
}

template <class Request>
void AskForPage(int count, int offset, SocialService::OnIds onExecuted) {
    Request api;
    api.count = count;
    api.offset = offset;
    AskForIds(api, std::move(onExecuted));
}

ApiHandler::ErrorFilter PassOn(List<int> codes, SocialService::OnErrorCode onErrorRes) {
    // Answers true for a listed code even if there is no callback to tell; for other codes it does
    // nothing and answers false.
    return [codes = std::move(codes), onErrorRes = std::move(onErrorRes)](int code) {
        if (!codes.Has(code)) return false;
        if (onErrorRes) onErrorRes(code);
        return true;
    };
}

}  // namespace

// --- Settings ------------------------------------------------------------------------------

int SocialService::CacheTime() { return MasterDataManager::Setting.GetIntValue("social_data_cache_time"); }
int SocialService::FollowLimit() { return MasterDataManager::Setting.GetIntValue("social_follow_limit"); }
int SocialService::GetProfileLimmit() { return MasterDataManager::Setting.GetIntValue("social_query_user_count"); }
int SocialService::ShowProfileLimit() {
    return MasterDataManager::Setting.GetIntValue("social_follower_display_limit");
}

// --- Lists ---------------------------------------------------------------------------------

void SocialService::GetFollowCount(int targetUserId, std::function<void(int, int)> onExecuted) {
    ApiHandler::SendQueue(Net::Api::SocialCountShowApi(targetUserId),
                          [onExecuted](const Rec<Net::Api::SocialCountShowApiResponse>& reply) {
                              // Stored before the callback, so FollowCount and FollowerCount
                              // already agree with what it is given.
                              social->followCount = reply->followCount;
                              social->followerCount = reply->followerCount;
                              if (onExecuted) onExecuted(social->followCount, social->followerCount);
                          });
}

void SocialService::GetFollows(int count, int offset, OnIds onExecuted) {
    AskForPage<Net::Api::FollowingShowApi>(count, offset, std::move(onExecuted));
}

void SocialService::GetFollowers(int count, int offset, OnIds onExecuted) {
    AskForPage<Net::Api::FollowersShowApi>(count, offset, std::move(onExecuted));
}

void SocialService::GetRecentlyUser(OnIds onExecuted) {
    AskForIds(Net::Api::RecentlyUserShowApi(), std::move(onExecuted));
}

void SocialService::GetProfile(int targetUserId, OnProfiles onExecuted) {
    const auto onReply = [onExecuted](const Profiles& profiles) {
        // The first profile becomes the current one; an empty reply leaves none.
        const Profile profile = social->socialShowProfile = profiles.empty() ? nullptr : profiles[0];
        if (profile) {
            if (Profile* followed = FindProfile(social->followProfileList, profile->userId)) {
                // A profile that comes without an index takes over the old one, such as 7. With 0
                // it would sink to the end of its group in the follow list.
                if (profile->index == 0) profile->index = (*followed)->index;
                *followed = profile;
                // The new profile may differ in whether it asks for help, which decides both the
                // order and the flag.
                SortFollowListAndUpdateHelpRequested();
            }
            if (Profile* selected = FindProfile(social->selectedList, profile->userId)) *selected = profile;
        }
        if (onExecuted) onExecuted(profiles);
    };
    // With None, GetProfiles touches neither the lists nor the time of the last load; the callback
    // above does the storing.
    GetProfiles({targetUserId}, onReply, ProfileListType::None);
}

// The follow list is replaced by the reply, while the other two grow by it. Ids of follows must
// therefore be asked for together, as a second call would drop the profiles of the first.
void SocialService::GetProfiles(const List<int32_t>& targetUserIds, OnProfiles onExecuted, ProfileListType keepIn) {
    const auto onReply = [onExecuted, keepIn](const Rec<Net::Api::SocialProfileShowApiResponse>& reply) {
        Profiles profiles = WithoutNulls(reply->profiles);
        if (keepIn == ProfileListType::Follow) {
            SetProfileIndex(profiles);
            social->followProfileList = profiles;
            // The fetched list now answers for itself. This has to come before the sorting, which
            // works out the help flag anew.
            social->isHelpBeyondList = false;
            SortFollowListAndUpdateHelpRequested();
            social->isFollowingCache = true;
            // Gives the caller the sorted list instead of the order of the reply.
            profiles = social->followProfileList;
        } else if (keepIn != ProfileListType::None) {
            Profiles& list =
                keepIn == ProfileListType::Follower ? social->followerProfileList : social->recentlyProfileList;
            for (const Profile& profile : profiles)  // a popup that was closed and opened again asks twice
                if (!FindProfile(list, profile->userId)) list.push_back(profile);
        }
        if (keepIn != ProfileListType::None) social->lastProfileLoadedTime = Clock::DeviceNow();
        if (onExecuted) onExecuted(profiles);
    };
    ApiHandler::SendQueue(Net::Api::SocialProfileShowApi(targetUserIds), onReply);
}

int SocialService::FollowCount() { return social->followCount; }
int SocialService::FollowerCount() { return social->followerCount; }

const Profiles& SocialService::GetProfileList(ProfileListType type) {
    // The method returns a reference, so the empty list has to outlive the call.
    static const Profiles NONE;
    switch (type) {
        case ProfileListType::Follow: return social->followProfileList;
        case ProfileListType::Follower: return social->followerProfileList;
        case ProfileListType::Recently: return social->recentlyProfileList;
        default: return NONE;
    }
}

// GetProfiles only adds to this list, so users who are no longer followers stay on it until it is
// cleared.
void SocialService::ResetFollowerList() { social->followerProfileList.clear(); }
void SocialService::ResetRecentlyList() { social->recentlyProfileList.clear(); }

void SocialService::SortFollowListAndUpdateHelpRequested() {
    // Compares the help flag first and the index second, both from high to low: (no, 9), (yes, 2),
    // (yes, 5) becomes (yes, 5), (yes, 2), (no, 9).
    std::ranges::stable_sort(social->followProfileList, std::greater(),
                             [](const Profile& one) { return std::tuple(one->isHelpRequested, one->index); });
    UpdateHelpRequested();
}

int64_t SocialService::LastProfileLoadedTime() { return social->lastProfileLoadedTime; }
// The setting is in seconds and the clock in milliseconds: 300 allows 300000 after the last load,
// the last one included. It is widened before multiplying so that a large setting can't overflow.
bool SocialService::IsCashe() { return Clock::DeviceNow() <= LastProfileLoadedTime() + int64_t(CacheTime()) * 1000; }
bool SocialService::IsFollowingCache() { return social->isFollowingCache; }
bool SocialService::IsFollowingUserHelpRequested() { return social->followingUserHelpRequested; }

// --- Follows and likes ---------------------------------------------------------------------

void SocialService::Follow(const Profile& profile, std::function<void()> onExecuted, OnErrorCode onErrorRes) {
    const auto onReply = [profile, onExecuted] {
        Profiles& list = social->followProfileList;
        social->followCount++;
        // Taken off first, so that following somebody already listed doesn't leave two entries.
        TakeOffFollowList(profile->userId);
        profile->index = 1;
        // The newcomer needs an index above all others, wherever the help order has put the
        // highest. After 2, 1, 0 it gets 3; in an empty list its 1 becomes 0 by the numbering
        // below.
        for (const Profile& other : list) profile->index = std::max(profile->index, other->index + 1);
        list.insert(list.begin(), profile);
        SetProfileIndex(list);
        // Those who ask for help still go ahead of a newcomer who doesn't.
        SortFollowListAndUpdateHelpRequested();
        MarkFollowing(profile, true);
        // Raised when the list, the marks and the count are up to date, so listeners can read
        // them.
        OnFollow.Raise(profile);
        if (onExecuted) onExecuted();
    };
    const List<int> refusals{SocialErrorCode::FARM_PRIVATE_FAIL, SocialErrorCode::FARM_FOLLOW_LIMIT};
    ApiHandler::SendQueue(Net::Api::FollowApi(profile->userId), onReply, PassOn(refusals, std::move(onErrorRes)),
                          Blocker::SHOWN);
}

void SocialService::Unfollow(const Profile& profile, std::function<void()> onExecuted) {
    const auto onReply = [profile, onExecuted] {
        // The count is 0 until GetFollowCount has been answered, and must not go below that.
        social->followCount = std::max(0, social->followCount - 1);
        TakeOffFollowList(profile->userId);
        // Removing an entry leaves the others in order, so only the flag is worked out again.
        UpdateHelpRequested();
        MarkFollowing(profile, false);
        OnUnfollow.Raise(profile);
        if (onExecuted) onExecuted();
    };
    ApiHandler::SendQueue(Net::Api::UnfollowApi(profile->userId), onReply, Blocker::SHOWN);
}

void SocialService::FarmLike(int likedUserId, std::function<void()> onExecuted, OnErrorCode onErrorRes) {
    const auto onReply = [onExecuted](const Rec<Net::Api::FarmLikeApiResponse>& reply) {
        // A reply without like data keeps the known list.
        if (reply->farmLikeData) social->farmLikeData = reply->farmLikeData;
        if (onExecuted) onExecuted();
    };
    ApiHandler::SendQueue(Net::Api::FarmLikeApi(likedUserId), onReply,
                          PassOn({SocialErrorCode::FARM_PRIVATE_FAIL}, std::move(onErrorRes)), Blocker::SHOWN);
}

const List<int32_t>& SocialService::LikedList() { return social->farmLikeData->userIds; }

int SocialService::LikesRemaining() {
    // Stays at 0 when more are liked than the limit allows: with a limit of 5 and 6 likes, the
    // difference would be -1.
    return std::max(0, MasterDataManager::Setting.GetIntValue("farm_like_limit") - int(LikedList().size()));
}

void SocialService::SyncData(const Rec<UserData::FarmLikeData>& likes,
                             const Rec<UserData::FollowingUserData>& following) {
    if (likes) social->farmLikeData = likes;
    // An unchanged flag says nothing new, so the fetched follow list goes on counting as current.
    if (!following || following->helpRequested == social->followingUserHelpRequested) return;
    social->isFollowingCache = false;
    // Keeps a reported request alive through UpdateHelpRequested, even though nobody on the old
    // list may be asking.
    social->isHelpBeyondList = following->helpRequested;
    // Takes the server's word directly; the old list might still show somebody asking and
    // contradict it.
    SetHelpRequested(following->helpRequested);
}

// --- Visits --------------------------------------------------------------------------------

void SocialService::GetOtherFarm(int targetUserId,
                                 std::function<void(const Rec<UserData::SocialFarmData>&)> onExecuted) {
    // Drops the former visit before asking, so its farm can't be taken for the new one while the
    // request is out.
    ForgetVisit();
    const auto onReply = [onExecuted](const Rec<Net::Api::SocialFarmShowApiResponse>& reply) {
        SetCurrentFarmData(reply->farmData);
        social->lastFarmLoadedTime = Clock::DeviceNow();
        if (onExecuted) onExecuted(CurrentFarmData());
    };
    const auto onError = [onExecuted](int code) {
        const bool isPrivate =
            code == SocialErrorCode::FARM_SHOW_PRIVATE || code == SocialErrorCode::FARM_SHOW_PRIVATE_FOLLOWING;
        // Marks the current profile without comparing it with targetUserId, so it should be that
        // of the user being visited.
        if (isPrivate && CurrentProfile()) CurrentProfile()->isPrivate = true;
        social->isOtherUserFarmHigherVersion = code == SocialErrorCode::FARM_SHOW_HIGHER_VERSION_FAIL;
        // A failed visit still calls back, with null; IsOtherUserFarmHigherVersion and the
        // profile's isPrivate then tell the reason where it is known.
        if (onExecuted) onExecuted(nullptr);
        return true;
    };
    ApiHandler::SendQueue(Net::Api::SocialFarmShowApi(targetUserId), onReply, onError);
}

void SocialService::ForgetVisit() {
    SetCurrentFarmData(nullptr);
    social->isOtherUserFarmHigherVersion = false;
}

const Profile& SocialService::CurrentProfile() { return social->socialShowProfile; }
void SocialService::SetCurrentProfile(Profile profile) { social->socialShowProfile = std::move(profile); }
const Rec<UserData::SocialFarmData>& SocialService::CurrentFarmData() { return social->socialFarmData; }

// Keeps the farm and SocialStationService in step: a null farm clears the station as well, and
// another one passes on its owner's id and station data.
void SocialService::SetCurrentFarmData(Rec<UserData::SocialFarmData> farm) {
    social->socialFarmData = farm;
    if (!farm) return SocialStationService::Clear();
    CheckVisitedFarm(*farm);
    SocialStationService::SetData(farm->coreData->userId, farm->stationData);
}

bool SocialService::IsOtherUserFarmHigherVersion() { return social->isOtherUserFarmHigherVersion; }
int64_t SocialService::LastFarmLoadedTime() { return social->lastFarmLoadedTime; }
const Profiles& SocialService::SelectedList() { return social->selectedList; }
void SocialService::SetSelectedList(Profiles profiles) { social->selectedList = std::move(profiles); }

}  // namespace Olvo
