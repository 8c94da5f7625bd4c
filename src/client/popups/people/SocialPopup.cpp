#include "client/popups/people/SocialPopup.h"

#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/people/FollowList.h"
#include "client/popups/people/FollowerList.h"
#include "client/popups/people/InvitePopup.h"
#include "client/popups/people/PrivateSettingPopup.h"
#include "client/popups/people/RecentlyList.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/people/SocialWaits.h"

namespace Olvo {

COMPONENT(SocialPopup, VisitingPopup);

void SocialPopup::Start() {
    findUserButton->OnClick(MainPopupManager::ShowSocialFindUserPopup);
    showInviteButton->OnClick([] { Popups::Show<InvitePopup>(); });
    showPrivateSettingButton->OnClick([] { Popups::Show<PrivateSettingPopup>(); });
    walkButton->OnClick([this] { recentlyTab->SetOn(true); });
    SetLikesRemainingText();
    StartRoutine(InitProfileList());
}

void SocialPopup::SetLikesRemainingText() {
    likesRemainingText->SetTextFromKey("popup_social_rem_likes", SocialService::LikesRemaining());
}

Routine SocialPopup::InitProfileList() {
    const ProfileList::Cache cache = SocialService::IsCashe() ? ProfileList::Cache::FRESH : ProfileList::Cache::STALE;
    if (cache == ProfileList::Cache::STALE) {
        SocialService::ResetFollowerList();
        const WaitForGetFollowCount counts(LocalSaveDataService::GetUserId());
        co_await WaitFor(&counts);
    }
    SocialService::ResetRecentlyList();
    StartRoutine(followProfileList->Init(cache));
    StartRoutine(followerProfileList->Init(cache));
    StartRoutine(recentlyProfileList->Init());
}

}  // namespace Olvo
