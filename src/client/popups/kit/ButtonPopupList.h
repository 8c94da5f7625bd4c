/*
 * Declares the component that ties a menu's buttons to what they open. The three lists are its
 * fields, and Init and RemoveAndAddListener both go through all of them.
 */
#pragma once

#include <functional>
#include <vector>

#include "client/ui/OptTemplate.h"
#include "engine/scene/Component.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

class Button;
class PopupManager;

ENUM_NAMES(UrlListManager::WebViewUrl, NOTICE, RECOMMENDED_GAMES, FUND_SETTLEMENT_METHOD, PRIVACY_POLICY,
           RIGHT_NOTATION, SPECIFIED_COMMERCIAL_TRANSACTION_LAW, TERMS_OF_SERVICE, FAQ)

// The buttons of a menu, and what each opens:
//     <Add class="ButtonPopupList"><buttonPopupList button="albumButton" popupTemplate="AlbumPopup"/></Add>
class ButtonPopupList : public Component {
public:
    // The text itself, not a key: it goes to CreateTextPopup, not to CreateTextPopupFromKey.
    static constexpr const char* NOT_IMPLEMENTED = "この機能はまだ実装されていません。";

    struct ButtonPopupEntry {
        Ref<Button> button;
        OptTemplate popupTemplate;
        FIELDS(ButtonPopupEntry, button, popupTemplate)
    };
    struct ButtonWebViewPopup {
        Ref<Button> button;
        // An entry that sets no page keeps NOTICE.
        UrlListManager::WebViewUrl webViewUrl = UrlListManager::WebViewUrl::NOTICE;
        FIELDS(ButtonWebViewPopup, button, webViewUrl)
    };

    void Init(PopupManager& popupManager);
    void RemoveAndAddListener(const std::function<void()>& action);  // in place of all that the buttons did

private:
    std::vector<ButtonPopupEntry> buttonPopupList;
    std::vector<ButtonWebViewPopup> buttonWebViewPopupList;
    // Unlike the entries above, whose buttons Init uses without a test, these may be empty and are
    // then skipped.
    std::vector<OptRef<Button>> notImplementedButtons;
    FIELDS(ButtonPopupList, buttonPopupList, buttonWebViewPopupList, notImplementedButtons)
};

}  // namespace Olvo
