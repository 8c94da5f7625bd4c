#include "client/talk/UserHelpPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "client/talk/UserHelpContent.h"
#include "client/ui/ScrollIndicator.h"
#include "client/ui/SnapScrollView.h"
#include "client/ui/UiButton.h"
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

void UserHelpPopup::Awake() {
    prevArrowButton->OnClick([this] { Turn(-1); });
    nextArrowButton->OnClick([this] { Turn(1); });
    nextButton->OnClick([this] { Turn(1); });
    okButton->OnClick([this] { Close(); });
}

void UserHelpPopup::Init(int groupId, std::function<void()> onFinish) {
    CallAtEnd(std::move(onFinish));
    userHelpList = MasterDataManager::UserHelp.GetByGroupId(groupId);
    if (userHelpList.empty()) return Close();
    for (const Master::UserHelp* page : userHelpList)
        if (auto* content = CopyAs<UserHelpContent>(helpContentBase, scrollView->Content())) content->Init(*page);

    const int count = int(userHelpList.size());
    scrollIndicatorList->Init(count);
    scrollView->SetMaxPage(count - 1);
    scrollView->horizontal = count > 1;
    subscriptions += scrollView->OnPageChanged.Subscribe([this] { ShowPageState(); });
    ShowPageState();
}

void UserHelpPopup::Turn(int pages) { scrollView->SetPage(scrollView->GetPage() + pages); }
bool UserHelpPopup::IsOnLastPage() const { return scrollView->GetPage() >= scrollView->GetMaxPage(); }

void UserHelpPopup::ShowPageState() {
    const int page = scrollView->GetPage();
    titleText->SetTextFromKey(Format("user_help_title_{0}", userHelpList[size_t(page)]->id));
    scrollIndicatorList->SetSelectedIndex(page);
    prevArrowButton->GetNode().SetActive(page > 0);
    nextArrowButton->GetNode().SetActive(!IsOnLastPage());
    nextButton->GetNode().SetActive(!IsOnLastPage());
    okButton->GetNode().SetActive(IsOnLastPage());
}

bool UserHelpPopup::OnBackKeyDown() {
    if (IsOnLastPage()) Close();
    else Turn(1);
    return true;
}

void UserHelpPopup::OnDestroy() {
    if (!Scene::Current().IsUnloading()) MarkRead();
    UiPopupBase::OnDestroy();
}

void UserHelpPopup::MarkRead() const {
    List<int32_t> readIds;
    for (const Master::UserHelp* page : userHelpList)
        if (!StoryService::IsGeneralRead(page->readId) && !readIds.Has(page->readId)) readIds.push_back(page->readId);
    if (!readIds.empty()) StoryService::GeneralStoryComplete(readIds);
}

}  // namespace Olvo
