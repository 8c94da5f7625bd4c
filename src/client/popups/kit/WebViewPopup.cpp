#include "client/popups/kit/WebViewPopup.h"

#include <utility>

#include "base/DateTimeUtil.h"
#include "base/Log.h"
#include "base/Url.h"
#include "client/popups/kit/PopupSample.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiText.h"
#include "engine/device/Browser.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/WebView.h"
#include "rules/login/NoticeSiteService.h"

namespace Olvo {

COMPONENT(WebViewPopup, UiPopupBase);
POPUP_SAMPLE(WebViewPopup) { Popups::Show<WebViewPopup>(UrlListManager::WebViewUrl::NOTICE, ""); }
POPUP_SAMPLE(WebViewHeaderPopup) {
    Popups::Stack()->CreateWebviewPopup("popup_menu_faq", UrlListManager::WebViewUrl::FAQ);
}

void WebViewPopup::Awake() {
    subscriptions += webViewObject->OnLoaded.Subscribe([this] { OnLoaded(); });
    subscriptions += webViewObject->OnLink.Subscribe([this](const std::string& link) { Follow(link); });
    subscriptions += webViewObject->OnFailed.Subscribe([this](const std::string& why) {
        Log::Plain("CallOnError [", why, "]");
        SetState(State::FAILED);
    });
    retryButton->OnClick([this] { Load(); });
}

void WebViewPopup::Init(UrlListManager::WebViewUrl urlType, const std::string& titleKey, std::function<void()> loaded) {
    // With the time, so that no cache on the way answers.
    url = Format("{0}?{1}", UrlListManager::GetWebViewUrl(urlType), DateTimeUtil::DeviceUnixTime());
    Log::Plain("WebViewPopup TitleKey:", titleKey, ", URL: ", url);
    if (titleText && !titleKey.empty()) titleText->SetTextFromKey(titleKey);
    onFirstLoad = std::move(loaded);
}

// A page that waits in the stack is not loaded yet, and so does not count as read.
void WebViewPopup::Start() {
    if (!url.empty()) Load();
}

void WebViewPopup::SetState(State state) {
    loading->SetActive(state == State::LOADING);
    failure->SetActive(state == State::FAILED);
    webViewObject->GetNode().SetActive(state == State::SHOWN);
}

void WebViewPopup::Load() {
    SetState(State::LOADING);
    webViewObject->Load(url);
}

void WebViewPopup::OnLoaded() {
    Log::Plain("CallOnLoaded [", url, "]");
    SetState(State::SHOWN);
    webViewObject->Get<ScrollView>()->SetContentPosition({0, 0});
    if (const auto first = std::exchange(onFirstLoad, nullptr)) first();
}

void WebViewPopup::Follow(const std::string& link) {
    if (UrlListManager::IsOpenedInBrowser(link)) {
        Log::Plain("OnHooked [", link, "]");
        if (const Str address = NoticeSiteService::GetBrowserUrl(link); !address.IsNull()) Browser::Open(address);
    } else if (Url::IsWeb(link)) {
        url = link;
        Load();
    }
}

}  // namespace Olvo
