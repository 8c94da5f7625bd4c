/*
 * Gives the buttons of three lists their clicks: a popup, a web page or a fixed text. Init adds
 * these handlers and RemoveAndAddListener replaces them, so Init has to come first, or its
 * handlers would be added to the replacement.
 */
#include "client/popups/kit/ButtonPopupList.h"

#include "client/popups/kit/PopupManager.h"
#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(ButtonPopupList, Component);

void ButtonPopupList::Init(PopupManager& popupManager) {
    // Each handler holds its own Ref and tests it at the click, as the manager may have gone by
    // then.
    const Ref<PopupManager> popups = &popupManager;
    for (const ButtonPopupEntry& entry : buttonPopupList)
        entry.button->OnClick([popups, source = entry.popupTemplate] {
            if (popups) popups->CreatePopup<UiPopupBase>(source);
        });
    for (const ButtonWebViewPopup& entry : buttonWebViewPopupList) {
        entry.button->OnClick([popups, button = entry.button, url = entry.webViewUrl] {
            // The page's title is the key of the button's own label, or empty without a label.
            const UiText* label = button->GetNode().GetBelow<UiText>();
            if (popups) popups->CreateWebviewPopup(label ? label->GetLocalizeKey() : "", url);
        });
    }
    for (Button* button : notImplementedButtons)
        if (button)
            button->OnClick([popups] {
                if (popups) popups->CreateTextPopup(NOT_IMPLEMENTED);
            });
}

void ButtonPopupList::RemoveAndAddListener(const std::function<void()>& action) {
    auto replace = [&action](Button* button) {
        // Entries of notImplementedButtons may be empty.
        if (!button) return;
        button->RemoveHandlers();
        button->OnClick(action);
    };
    for (const ButtonPopupEntry& entry : buttonPopupList) replace(entry.button);
    for (const ButtonWebViewPopup& entry : buttonWebViewPopupList) replace(entry.button);
    for (Button* button : notImplementedButtons) replace(button);
}

}  // namespace Olvo
