/*
 * Keeps popups as children of its node and decides which of them are active. Create copies a
 * template and either shows the popup or leaves it inactive to wait; when a popup is destroyed,
 * its OnDestroying event leads to DestroyingPopup, which may reveal a waiting one or raise
 * OnAllHidden. The functions for texts, web pages and errors create a popup first and then fill it
 * in, and those that return a popup give null when none could be made.
 */
#include "client/popups/kit/PopupManager.h"

#include <cmath>

#include "base/Log.h"
#include "client/popups/kit/PopupInstraction.h"
#include "client/popups/kit/UiPopup.h"
#include "client/popups/kit/UiTextButtonHeaderPopup.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/popups/kit/UiTextPopup.h"
#include "client/popups/kit/WebViewPopup.h"
#include "engine/device/Browser.h"
#include "engine/draw/SortingGroup.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiResponseError.h"

namespace Olvo {

COMPONENT(PopupManager, Component);

// --- The stack -----------------------------------------------------------------------------

UiPopupBase* PopupManager::TopPopup() const {
    const std::vector<Node*>& children = GetNode().Children();
    // Runs from the last child to the first. The index is tested before it is decremented, so an
    // empty list ends at once and the unsigned value does not wrap inside the loop.
    for (size_t i = children.size(); i-- > 0;)
        if (children[i]->IsActiveSelf())
            if (UiPopupBase* popup = children[i]->Get<UiPopupBase>(); popup && !popup->IsDestroying()) return popup;
    return nullptr;
}

UiPopupBase* PopupManager::Create(const Template* source, bool forceBottom) {
    // Read before the copy is made, or the new popup could find itself as the top.
    const UiPopupBase* top = TopPopup();
    const bool mayCover = !top || !top->forceTop;
    auto* popup = CopyAs<UiPopupBase>(source, &GetNode());
    if (!popup) return nullptr;
    if (!popup->Get<SortingGroup>()) popup->GetNode().Add<SortingGroup>();  // no order within it passes the next popup
    // Adds the caller's wish without clearing a flag that the template already set.
    popup->forceBottom |= forceBottom;
    // On an empty screen even a forceBottom popup is shown. Over another popup it is shown only if
    // that one lacks forceTop and the new one lacks forceBottom.
    const bool isShown = !top || (mayCover && !popup->forceBottom);
    if (!isShown) popup->GetNode().SetActive(false);
    // The manager is held through a Ref and tested, as it may be gone before the popup is.
    popup->OnDestroying.Always([manager = Ref<PopupManager>(this)](UiPopupBase& gone) {
        if (manager) manager->DestroyingPopup(gone);
    });
    // Popups that have to wait are initialised now as well; only OnPopupShown and Open are put off
    // until their turn.
    popup->Init(*this);
    if (isShown) Show(*popup);
    return popup;
}

void PopupManager::Show(UiPopupBase& popup) {
    OnPopupShown.Raise(popup);
    popup.Open();
}

// Looks at direct children only: a popup can be active itself while everything in it is switched
// off.
static bool ShowsSomething(const Node& popup) {
    for (const Node* child : popup.Children())
        if (child->IsActiveSelf()) return true;
    return false;
}

// Reveals the oldest popup that waits if it has waited for this one too, or tells that the screen is free.
void PopupManager::DestroyingPopup(const UiPopupBase& destroyingPopup) {
    // While the manager itself is being torn down, its dying popups must not reveal others.
    if (isDestroying || GetNode().IsDestroyed()) return;
    int activeCount = 0;
    bool isAnyVisible = false, hasPassedIt = false;
    for (Node* child : std::vector<Node*>(GetNode().Children())) {
        auto* popup = child->Get<UiPopupBase>();
        hasPassedIt |= popup == &destroyingPopup;
        if (!popup || popup == &destroyingPopup) continue;
        if (!child->IsActiveSelf() && child->IsDestroyed()) continue;
        if (child->IsActiveSelf()) {
            activeCount++;
            isAnyVisible |= ShowsSomething(*child);
            continue;
        }
        // With A active, B closing and C waiting behind them, activeCount is 1 at C, so C appears
        // over A unless it has forceBottom. A waiting popup that stands before B was not waiting
        // for B, so it stays hidden.
        const bool waitsOn = !hasPassedIt || (popup->forceBottom && activeCount > 0);
        // Leaving here also skips OnAllHidden, because a popup is still due.
        if (waitsOn) return;  // and so do those behind it
        child->SetActive(true);
        Show(*popup);
        return;
    }
    // Reached only when no popup is waiting. The argument is true when no other popup is active,
    // and false when some are active but show nothing.
    if (!isAnyVisible) OnAllHidden.Raise(activeCount == 0);
}

bool PopupManager::OnBackKeyDown() {
    UiPopupBase* top = TopPopup();
    return top && top->OnBackKeyDown();
}

// DestroyingPopup and ShowNetworkError read this flag: the first then reveals nothing, the second
// only logs.
void PopupManager::OnDestroy() { isDestroying = true; }

// --- Popups made of a text -----------------------------------------------------------------

static std::string TextOfKey(const char* key) { return MasterDataManager::Localize.GetText(key); }

UiTextButtonPopup* PopupManager::CreateTextPopup(const std::string& bodyText, Clicked buttonClicked,
                                                 const char* buttonText, PopupCloseType closeType, bool forceBottom) {
    const Template* source = closeType == PopupCloseType::CANCEL_BUTTON ? textCancelPopupPrefab : textPopupPrefab;
    auto* popup = CreatePopup<UiTextButtonPopup>(source, forceBottom);
    if (!popup) return nullptr;
    popup->text->SetText(bodyText);
    popup->buttonClicked = std::move(buttonClicked);
    // Null keeps the label that the template came with.
    if (buttonText) popup->buttonText->SetText(buttonText);
    if (closeType == PopupCloseType::NONE) popup->GetPopup()->disableClose = true;
    return popup;
}

UiTextButtonPopup* PopupManager::CreateTextPopupFromKey(const char* bodyTextKey, Clicked buttonClicked,
                                                        const char* buttonTextKey, PopupCloseType closeType,
                                                        bool forceBottom) {
    // The string has to live in this function, because CreateTextPopup receives only a pointer
    // into it. The key is tested again below so that a missing key gives NO_TEXT and not an empty
    // label.
    const std::string label = buttonTextKey ? TextOfKey(buttonTextKey) : "";
    return CreateTextPopup(TextOfKey(bodyTextKey), std::move(buttonClicked), buttonTextKey ? label.c_str() : NO_TEXT,
                           closeType, forceBottom);
}

UiTextPopup* PopupManager::CreateLongTextPopup(const std::string& headText, const std::string& bodyText) {
    auto* popup = CreatePopup<UiTextPopup>(longTextPopupPrefab);
    if (popup) popup->SetTexts(headText, bodyText);
    return popup;
}

UiTextPopup* PopupManager::CreateShortTextPopup(const std::string& headText, const std::string& bodyText,
                                                bool multiline, bool enableAutoSizing) {
    auto* popup = CreatePopup<UiTextPopup>(shortTextPopupPrefab);
    if (!popup) return nullptr;
    popup->SetTexts(headText, bodyText);
    if (multiline) {
        popup->bodyText->SetAlign(TextAlign::MiddleLeft);
        popup->bodyText->SetFontSize(28);
    }
    // Set in both cases, so the setting in the template does not matter.
    popup->bodyText->SetAutoSize(enableAutoSizing ? 16 : 0);
    return popup;
}

UiTextButtonHeaderPopup* PopupManager::CreateTextHeaderPopup(const std::string& headerText, const std::string& bodyText,
                                                             Clicked buttonClicked, const char* buttonText,
                                                             TextAlign alignment) {
    auto* popup = CreatePopup<UiTextButtonHeaderPopup>(textHeaderPopupPrefab);
    if (!popup) return nullptr;
    popup->headerText->SetText(headerText);
    popup->text->SetText(bodyText);
    popup->text->SetAlign(alignment);
    popup->buttonClicked = std::move(buttonClicked);
    if (buttonText) popup->buttonText->SetText(buttonText);
    return popup;
}

UiTextButtonHeaderPopup* PopupManager::CreateTextHeaderPopupFromKey(const char* headerTextKey, const char* bodyTextKey,
                                                                    Clicked buttonClicked, const char* buttonTextKey,
                                                                    TextAlign alignment) {
    const std::string label = buttonTextKey ? TextOfKey(buttonTextKey) : "";
    return CreateTextHeaderPopup(TextOfKey(headerTextKey), TextOfKey(bodyTextKey), std::move(buttonClicked),
                                 buttonTextKey ? label.c_str() : NO_TEXT, alignment);
}

std::shared_ptr<ConfirmPopupInstruction> PopupManager::CreateConfirmDownloadPopup(float bytes) {
    // Rounds up, so a single byte reads as 1 and two and a half megabytes read as 3.
    const int megabytes = int(std::ceil(bytes / 1024 / 1024));
    const std::string label = TextOfKey("download_button_label");
    // No click handler is passed because ConfirmPopupInstruction installs its own. If no popup
    // could be made, the instruction is over at once and not accepted.
    return std::make_shared<ConfirmPopupInstruction>(
        CreateTextPopup(MasterDataManager::Localize.GetText("download_confirm_message", megabytes), nullptr,
                        label.c_str(), PopupCloseType::CANCEL_BUTTON));
}

// --- Web pages -----------------------------------------------------------------------------

WebViewPopup* PopupManager::CreateWebviewPopup(const std::string& titleKey, UrlListManager::WebViewUrl url) {
    // Notices use another template and need the callback that records them as read; `titleKey` is
    // not used for them.
    if (url == UrlListManager::WebViewUrl::NOTICE) return CreateNoticeWebviewPopup(false);
    auto* popup = CreatePopup<WebViewPopup>(webViewHeaderPopupPrefab);
    if (popup) popup->Init(url, titleKey);
    return popup;
}

WebViewPopup* PopupManager::CreateNoticeWebviewPopup(bool modified) {
    // Only handed to the popup here; the routine starts when the popup calls it, and runs on the
    // persistent runner, not on this manager.
    const auto markRead = [modified] {
        Routines::Persistent().Start(LocalSaveDataService::UpdateNoticeDataOnAccessed(modified));
    };
    auto* popup = CreatePopup<WebViewPopup>(webViewPopupPrefab);
    if (popup) popup->Init(UrlListManager::WebViewUrl::NOTICE, "", markRead);
    return popup;
}

// --- Errors --------------------------------------------------------------------------------

void PopupManager::ShowNetworkError(const ApiResponseError& error, Clicked buttonClicked, PopupCloseType closeType) {
    // One error popup at a time: while it stands, further errors are only logged and their click
    // handlers are dropped.
    if (isDestroying || (networkErrorPopup && !networkErrorPopup->IsDestroyed())) {
        Log::Plain("NetworkError ", error.messageKey, " ", error.detailMessage);
        return;
    }
    // The handler is wrapped from the inside out: the caller's action, then opening the page, then
    // showing the detail. With both a page and a detail, the first click brings up the detail, and
    // the click there runs the caller's action and opens the page.
    Clicked clicked = std::move(buttonClicked);
    if (!error.openUrl.IsNull()) {
        // The old handler is moved into the capture before the assignment replaces it. Its own
        // result is ignored, as this wrapper returns true.
        clicked = [first = std::move(clicked), url = error.openUrl] {
            if (first) first();
            Browser::Open(url);
            return true;
        };
    }
    if (!error.detailMessage.empty()) {
        clicked = [self = Ref<PopupManager>(this), detail = error.detailMessage, last = std::move(clicked)] {
            // While the error popup is still on top with forceTop set, Create leaves the detail
            // popup inactive, and DestroyingPopup reveals it once the error has gone.
            UiPopupBase* details = self ? self->CreateTextPopup(detail, last, NO_TEXT, PopupCloseType::NONE) : nullptr;
            if (details) details->forceTop = true;
            return true;
        };
    }
    // It neither waits nor gets covered: a popup that only the server's answer closes would hide it for ever.
    if (UiPopupBase* top = TopPopup()) top->forceTop = false;
    // With the old top's flag cleared, Create shows this popup at once. Its own forceTop is set
    // afterwards and makes later popups wait.
    networkErrorPopup = CreateTextPopup(error.Text(), std::move(clicked), NO_TEXT, closeType);
    if (networkErrorPopup) networkErrorPopup->forceTop = true;
}

}  // namespace Olvo
