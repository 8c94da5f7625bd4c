/*
 * Starts SocialService calls from constructors and routes their callbacks into the completion a
 * routine waits on. The visit wait chains two calls, the profile and then the farm, and ends in
 * one completion whether or not a farm is loaded.
 */
#include "rules/people/SocialWaits.h"

#include "rules/talk/EventHistoryService.h"

namespace Olvo {

WaitForGetFollowCount::WaitForGetFollowCount(int userId) {
    SocialService::GetFollowCount(userId, [complete = Completion()](int, int) { complete(true); });
}

WaitForGetProfile::WaitForGetProfile(int userId) {
    SocialService::GetProfile(userId,
                              [complete = Completion()](const auto&) { complete(SocialService::CurrentProfile()); });
}

WaitForGetProfiles::WaitForGetProfiles(const List<int32_t>& userIds, SocialService::ProfileListType keepIn) {
    if (userIds.empty()) Completion()({});
    else SocialService::GetProfiles(userIds, Completion(), keepIn);
}

WaitForLoadOtherFarmData::WaitForLoadOtherFarmData(int targetUserId, SocialService::Profile profile) {
    // Cleared before any call goes out, so the farm of the last visit can't be taken for this one
    // when no farm gets loaded.
    SocialService::ForgetVisit();
    EventHistoryService::ClearOtherEventHistory();
    const auto loadFarm = [complete = Completion()] {
        const SocialService::Profile host = SocialService::CurrentProfile();
        if (host && !host->isPrivate) SocialService::GetOtherFarm(host->userId, complete);
        else complete(nullptr);
    };
    if (profile && !profile->isPrivate) {
        SocialService::SetCurrentProfile(profile);
        loadFarm();
    } else {
        SocialService::GetProfile(targetUserId, [loadFarm](const auto&) { loadFarm(); });
    }
}

}  // namespace Olvo
