#pragma once

#include <functional>

#include "base/Event.h"
#include "base/Types.h"
#include "rules/records/SocialRecords.h"

namespace Olvo {

// What the server says when it refuses something between two players.
namespace SocialErrorCode {
constexpr int FARM_SHOW_PRIVATE = 4001;
constexpr int FARM_SHOW_PRIVATE_FOLLOWING = 4002;
constexpr int FARM_SHOW_HIGHER_VERSION_FAIL = 4003;  // saved by a newer game
constexpr int FARM_PRIVATE_FAIL = 5001;              // of a like or a follow
constexpr int FARM_FOLLOW_LIMIT = 6001;
}  // namespace SocialErrorCode

// Who follows whom as far as it was fetched, today's likes, and the farm that is visited. Every callback may be null.
class SocialService {
public:
    enum class ProfileListType { None = 0, Follow = 1, Follower = 2, Recently = 3 };

    using Profile = Rec<UserData::SocialShowProfile>;
    using Profiles = List<Profile>;
    using OnIds = std::function<void(const List<int32_t>& userIds)>;
    using OnProfiles = std::function<void(const Profiles&)>;
    using OnErrorCode = std::function<void(int code)>;

    static inline Event<const Profile&> OnFollow, OnUnfollow;
    static inline Event<bool> OnFollowingUserHelpChanged;

    // --- Settings
    static int CacheTime();  // seconds
    static int FollowLimit();
    static int GetProfileLimmit();  // followers in one request
    static int ShowProfileLimit();  // followers that are listed

    // --- Lists
    static void GetFollowCount(int targetUserId, std::function<void(int follow, int follower)> onExecuted);
    static void GetFollows(int count, int offset, OnIds onExecuted);
    static void GetFollowers(int count, int offset, OnIds onExecuted);
    static void GetRecentlyUser(OnIds onExecuted);
    static void GetProfile(int targetUserId, OnProfiles onExecuted);  // it becomes the current one
    static void GetProfiles(const List<int32_t>& targetUserIds, OnProfiles onExecuted, ProfileListType keepIn);

    static int FollowCount();
    static int FollowerCount();
    static const Profiles& GetProfileList(ProfileListType type);
    static void ResetFollowerList();
    static void ResetRecentlyList();
    static void SortFollowListAndUpdateHelpRequested();  // who asks for help first, then the newest

    static int64_t LastProfileLoadedTime();
    static bool IsCashe();           // counts and followers are fresh
    static bool IsFollowingCache();  // the profiles of the follow list are
    static bool IsFollowingUserHelpRequested();

    // --- Follows and likes. The refusals that the caller is told of are FARM_PRIVATE_FAIL and FARM_FOLLOW_LIMIT.
    static void Follow(const Profile& profile, std::function<void()> onExecuted, OnErrorCode onErrorRes);
    static void Unfollow(const Profile& profile, std::function<void()> onExecuted = nullptr);
    static void FarmLike(int likedUserId, std::function<void()> onExecuted, OnErrorCode onErrorRes);

    static const List<int32_t>& LikedList();  // today's
    static int LikesRemaining();
    static bool HaveLikesRemaining() { return LikesRemaining() > 0; }

    static void SyncData(const Rec<UserData::FarmLikeData>& likes, const Rec<UserData::FollowingUserData>& following);

    // --- Visits
    // No refusal shows the common error: the farm is null, and the profile or the version mark may tell why.
    static void GetOtherFarm(int targetUserId, std::function<void(const Rec<UserData::SocialFarmData>&)> onExecuted);
    static void ForgetVisit();  // the farm, its station and the version mark

    static const Profile& CurrentProfile();
    static void SetCurrentProfile(Profile profile);
    static const Rec<UserData::SocialFarmData>& CurrentFarmData();
    static void SetCurrentFarmData(Rec<UserData::SocialFarmData> farm);  // what makes no sense in it is taken out
    static bool IsOtherUserFarmHigherVersion();
    static int64_t LastFarmLoadedTime();

    // Where a visit was started from: the visitor steps left and right through it.
    static const Profiles& SelectedList();
    static void SetSelectedList(Profiles profiles);
};

}  // namespace Olvo
