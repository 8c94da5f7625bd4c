#include "client/popups/people/FollowerList.h"

#include <algorithm>

#include "base/Clock.h"
#include "client/popups/kit/UiPopupBase.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/people/SocialWaits.h"

namespace Olvo {

COMPONENT(FollowerList, ProfileList);

Routine FollowerList::Init(Cache cache) {
    const int count = SocialService::FollowerCount();
    SetCountText(MasterDataManager::Localize.GetText("popup_social_count_followers", count));
    SetEmptyTextActive(count <= 0);
    if (cache == Cache::FRESH) {
        co_await UntilShown();
        CreateButtonList(SocialService::GetProfileList(SocialService::ProfileListType::Follower));
    }
    paging = FollowerPaging(std::min(count, SocialService::ShowProfileLimit()), SocialService::GetProfileLimmit());
}

void FollowerList::Update() {
    const int before = NonLoadedCount();
    if (paging.HasRoom(LoadedCount() + before)) CreateLoadingProfileButtonIfRightPosition();
    if (LoadedCount() == 0 && NonLoadedCount() > before) return;  // the first page is what fills the view
    const FollowerPaging::Page page = paging.Next(LoadedCount(), NonLoadedCount(), Clock::DeltaTime());
    if (page.count > 0) GetNode().GetAbove<UiPopupBase>()->StartRoutine(LoadPage(page));
}

// On the popup: this page may be hidden before the reply is there.
Routine FollowerList::LoadPage(FollowerPaging::Page page) {
    const WaitForGetFollowers followers(page.count, page.offset);
    co_await WaitFor(&followers);
    const int before = LoadedCount();
    co_await LoadProcess(followers.FollowerIds());
    paging.Arrived(page, LoadedCount() - before);
}

}  // namespace Olvo
