#pragma once

#include <functional>
#include <string>

#include "client/popups/kit/UiPopupBase.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

class UiButton;
class UiText;
class WebView;

// A page of the notice site. Links within the site are followed here, all others leave for the browser.
// Opened by PopupManager::CreateWebviewPopup and CreateNoticeWebviewPopup.
class WebViewPopup : public UiPopupBase {
public:
    // `onFirstLoad` is called when a page is on the screen for the first time; never when none comes.
    void Init(UrlListManager::WebViewUrl urlType, const std::string& titleKey,
              std::function<void()> onFirstLoad = nullptr);

    void Awake() override;
    void Start() override;

private:
    enum class State { LOADING, SHOWN, FAILED };
    void SetState(State state);
    void Load();
    void OnLoaded();
    void Follow(const std::string& link);

    OptRef<UiText> titleText;
    Ref<WebView> webViewObject;
    Ref<Node> loading, failure;
    Ref<UiButton> retryButton;
    std::string url;
    std::function<void()> onFirstLoad;
    FIELDS(WebViewPopup, titleText, webViewObject, loading, failure, retryButton)
};

}  // namespace Olvo
