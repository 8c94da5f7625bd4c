#include "client/popups/people/FollowList.h"

#include "client/popups/people/UiProfileButton.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/people/SocialWaits.h"
#include "rules/station/SocialStationService.h"

namespace Olvo {

COMPONENT(FollowList, ProfileList);

static const SocialService::Profiles& FollowedProfiles() {
    return SocialService::GetProfileList(SocialService::ProfileListType::Follow);
}

Routine FollowList::Init(Cache cache) {
    subscriptions += SocialService::OnFollow.Subscribe([this](const Profile& profile) { OnFollow(profile); });
    subscriptions += SocialService::OnUnfollow.Subscribe([this](const Profile& profile) {
        RemoveButton(profile->userId);
        CountChanged();
    });
    subscriptions += SocialStationService::OnHelpRequestChanged.Subscribe(
        [this](int userId, bool) { isRefresh |= HasButton(userId); });

    ShowCount();
    const int count = SocialService::FollowCount();
    if (count > 0 && int(FollowedProfiles().size()) != count) {  // also after a follow made before it was ever loaded
        const WaitForGetFollows follows(count, 0);
        co_await WaitFor(&follows);
        co_await LoadProcess(follows.FollowIds());
    } else if (cache == Cache::STALE || !SocialService::IsFollowingCache()) {
        List<int32_t> ids;
        for (const Profile& profile : FollowedProfiles()) ids.push_back(profile->userId);
        co_await LoadProcess(ids);
    } else {
        co_await UntilShown();
        CreateButtonList(FollowedProfiles());
    }
    CountChanged();
}

void FollowList::OnEnable() {
    if (std::exchange(isRefresh, false)) ReCreateAllButtons(FollowedProfiles());
}

void FollowList::OnFollow(const Profile& profile) {
    RemoveButton(profile->userId);
    size_t index = 0;
    for (size_t i = 0; i < buttonList.size() && !profile->isHelpRequested; i++)
        if (buttonList[i]->IsHelpRequested()) index = i + 1;
    CreateProfileButton(profile, index);
    CountChanged();
}

void FollowList::CountChanged() {
    ShowCount();
    SetEmptyTextActive(SocialService::FollowCount() <= 0);
}

void FollowList::ShowCount() {
    SetCountText(MasterDataManager::Localize.GetText("popup_social_count_follow", SocialService::FollowCount(),
                                                     SocialService::FollowLimit()));
}

}  // namespace Olvo
