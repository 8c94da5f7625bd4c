#include "client/ui/UiPopupBase.h"

#include "client/app/Breadcrumbs.h"
#include "client/ui/UiPopup.h"
#include "engine/scene/ComponentClass.h"
#include "rules/production/TutorialService.h"
#include "rules/userdata/CoreDataService.h"

namespace Olvo {

COMPONENT(UiPopupBase, Component);

void UiPopupBase::Init(PopupManager&) { Breadcrumbs::Leave("popupInitialize", GetNode().Name()); }
void UiPopupBase::Open() { Breadcrumbs::Leave("popupOpen", GetNode().Name()); }

void UiPopupBase::OnDestroy() {
    Breadcrumbs::Leave("popupDestroy", GetNode().Name());
    destroying = true;
    OnDestroying.Raise(*this);
}

UiPopup* UiPopupBase::GetPopup() {
    if (!uiPopup) uiPopup = Get<UiPopup>();
    return uiPopup;
}

void UiPopupBase::Close() {
    if (!destroying && !GetNode().IsDestroyed()) GetNode().Destroy();
}

bool UiPopupBase::CloseIfCanLevelUp() {
    if (!CoreDataService::CanLevelUp()) return false;
    Close();
    return true;
}

// The key never passes a popup, not even one that can't be closed.
bool UiPopupBase::OnBackKeyDown() {
    const UiPopup* frame = GetPopup();
    if (frame && !frame->disableClose && !TutorialService::IsProcessing()) Close();
    return true;
}

}  // namespace Olvo
