/*
 * Carries a popup from Init through Open to its end, leaving a breadcrumb for crash reports at
 * each stage. Whatever destroys the node, OnDestroy raises OnDestroying, on which CallAtEnd
 * builds.
 */
#include "client/popups/kit/UiPopupBase.h"

#include "client/popups/kit/UiPopup.h"
#include "engine/device/CrashReporter.h"
#include "engine/scene/ComponentClass.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(UiPopupBase, Component);

void UiPopupBase::LeaveBreadcrumb(const char* text) const {
    CrashReporter::Get().LeaveBreadcrumb(text, {{"name", GetNode().Name()}});
}

void UiPopupBase::Init(PopupManager&) { LeaveBreadcrumb("popupInitialize"); }
void UiPopupBase::Open() { LeaveBreadcrumb("popupOpen"); }

void UiPopupBase::OnDestroy() {
    LeaveBreadcrumb("popupDestroy");
    // Set before the event, so that a listener which calls Close doesn't destroy the node again.
    destroying = true;
    OnDestroying.Raise(*this);
}

void UiPopupBase::CallAtEnd(std::function<void()> onFinish) {
    // An empty function is not subscribed, since calling it would throw.
    if (onFinish) OnDestroying.Always([onFinish](UiPopupBase&) { onFinish(); });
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
    // A popup without a frame stays open as well, though it still takes the key.
    if (frame && !frame->disableClose && !frame->IsHeldByTutorial()) Close();
    return true;
}

}  // namespace Olvo
