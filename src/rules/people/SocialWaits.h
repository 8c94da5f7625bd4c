#pragma once
// The calls of SocialService for routines. Making one starts the call; the reply may outlive it.
//
//     const WaitForGetFollows page(count, offset);
//     co_await WaitFor(&page);
//     ... page.FollowIds() ...
//
// A call that fails never completes: the common error leads to the title, which ends the routine.

#include "rules/net/ReplyWait.h"
#include "rules/people/SocialService.h"

namespace Olvo {

// The counts are read from the service.
struct WaitForGetFollowCount : ReplyWait<bool> {
    explicit WaitForGetFollowCount(int userId);
};

struct WaitForGetFollows : ReplyWait<List<int32_t>> {
    WaitForGetFollows(int count, int offset) { SocialService::GetFollows(count, offset, Completion()); }
    List<int32_t> FollowIds() const { return Get(); }
};

struct WaitForGetFollowers : ReplyWait<List<int32_t>> {
    WaitForGetFollowers(int count, int offset) { SocialService::GetFollowers(count, offset, Completion()); }
    List<int32_t> FollowerIds() const { return Get(); }
};

struct WaitForGetRecently : ReplyWait<List<int32_t>> {
    WaitForGetRecently() { SocialService::GetRecentlyUser(Completion()); }
    List<int32_t> RecentlyIds() const { return Get(); }
};

struct WaitForGetProfile : ReplyWait<SocialService::Profile> {
    explicit WaitForGetProfile(int userId);
    SocialService::Profile Profile() const { return Get(); }  // null: nobody has this id
};

// Without ids it sends nothing and is complete.
struct WaitForGetProfiles : ReplyWait<SocialService::Profiles> {
    WaitForGetProfiles(const List<int32_t>& userIds, SocialService::ProfileListType keepIn);
    SocialService::Profiles Profiles() const { return Get(); }
};

// All that a visit needs: the profile anew when it is null or private, then the farm unless it stays so.
struct WaitForLoadOtherFarmData : ReplyWait<Rec<UserData::SocialFarmData>> {
    WaitForLoadOtherFarmData(int targetUserId, SocialService::Profile profile);
    Rec<UserData::SocialFarmData> FarmData() const { return Get(); }  // null when it was not loaded
};

}  // namespace Olvo
