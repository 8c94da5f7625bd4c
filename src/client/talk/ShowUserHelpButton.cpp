#include "client/talk/ShowUserHelpButton.h"

#include "client/popups/kit/Popups.h"
#include "client/talk/UserHelpPopup.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/master/MasterDataManager.h"
#include "rules/talk/StoryService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(ShowUserHelpButton, Component);

UserHelpPopup* ShowUserHelpButton::CreatePopup() {
    help = Popups::Show<UserHelpPopup>(groupId);
    return help;
}

bool ShowUserHelpButton::IsUnread() const {
    if (!StoryService::IsKnown()) return false;
    const auto& pages = MasterDataManager::UserHelp.GetByGroupId(groupId);
    return !pages.empty() && !StoryService::IsGeneralRead(pages[0]->readId);
}

// Not in Awake: the popup that carries the button has to stand first, so that the help lies on top of it.
void ShowUserHelpButton::Start() {
    if (Button* button = Get<Button>()) button->OnClick([this] { CreatePopup(); });
    if (TutorialService::IsProcessing()) return;
    if (!showPopupOnAwake || !IsUnread() || !CreatePopup()) return OnStartedOrClosedPopup.Raise();
    subscriptions += help->OnDestroying.Subscribe([this](UiPopupBase&) { OnStartedOrClosedPopup.Raise(); });
}

void ShowUserHelpButton::OnDestroy() {
    if (help) help->Close();
}

}  // namespace Olvo
