/*
 * Copies one sheet per row of a help group, lets the pager turn them, and closes when the pager is
 * through. Init keeps the rows in userHelpList, which later gives the titles and, in OnDestroy,
 * the ids to mark as read.
 */
#include "client/talk/UserHelpPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "client/talk/UserHelpContent.h"
#include "client/ui/UiPager.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "rules/master/MasterDataManager.h"
#include "rules/talk/StoryService.h"

namespace Olvo {

COMPONENT(UserHelpPopup, UiPopupBase);
POPUP_SAMPLE(UserHelpPopup) { Popups::Show<UserHelpPopup>(1); }

WaitForUserHelp::WaitForUserHelp(int groupId) : PopupInstraction(Popups::Show<UserHelpPopup>(groupId)) {}

void UserHelpPopup::Init(int groupId, std::function<void()> onFinish) {
    // Stands before the early Close, so that a group without pages reports its end too.
    CallAtEnd(std::move(onFinish));
    userHelpList = MasterDataManager::UserHelp.GetByGroupId(groupId);
    if (userHelpList.empty()) return Close();
    for (const Master::UserHelp* page : userHelpList)
        if (auto* sheet = CopyAs<UserHelpContent>(helpContentBase, content)) sheet->Init(*page);

    UiPager& pager = *Get<UiPager>();
    // Subscribed before pager.Init, so that a page shown from within it gets its title as well.
    subscriptions += pager.OnPageShown.Subscribe(
        [this](int page) { titleText->SetTextFromKey(Format("user_help_title_{0}", userHelpList[size_t(page)]->id)); });
    pager.Init(int(userHelpList.size()), [this] { Close(); });
}

bool UserHelpPopup::OnBackKeyDown() {
    Get<UiPager>()->GoOn();
    return true;
}

void UserHelpPopup::OnDestroy() {
    // When the scene itself is going, the player hasn't finished reading, so nothing is marked.
    if (!Scene::Current().IsUnloading()) MarkRead();
    UiPopupBase::OnDestroy();
}

void UserHelpPopup::MarkRead() const {
    List<int32_t> readIds;
    // Pages may share a readId, and each new one is sent once: 7, 7, 8 with 8 already read gives
    // just 7.
    for (const Master::UserHelp* page : userHelpList)
        if (!StoryService::IsGeneralRead(page->readId) && !readIds.Has(page->readId)) readIds.push_back(page->readId);
    if (!readIds.empty()) StoryService::GeneralStoryComplete(readIds);
}

}  // namespace Olvo
