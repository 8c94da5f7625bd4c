/*
 * Holds which server the client talks to, and builds and judges addresses by that choice. Two
 * optional lists carry the state, the one the game was started with and the one in use, and each
 * falls back to PRODUCTION while unset. SetOwn sets both and SetCurrent only the second, so a
 * switch to another server leaves Own() as it was.
 */
#include "rules/net/UrlListManager.h"

#include <optional>

#include "base/DeviceUtil.h"
#include "base/Format.h"
#include "base/FormatUtil.h"
#include "base/Http.h"
#include "base/Url.h"
#include "rules/master/LanguageManager.h"

namespace Olvo {

const UrlListManager::UrlList UrlListManager::PRODUCTION = UrlList::CreateLocalServer("127.0.0.1");
const UrlListManager::UrlList UrlListManager::STAGING{"https://api.staging.example", "https://site.staging.example"};
const UrlListManager::UrlList UrlListManager::DEVELOP{"https://api.develop.example", "https://site.develop.example"};

static std::optional<UrlListManager::UrlList> current, ownServer;

UrlListManager::UrlList UrlListManager::UrlList::CreateLocalServer(std::string_view host, int port) {
    return {Format("http://{0}:{1}", host, port), Format("http://{0}:{1}/assets/kelo-static-site", host, port + 1)};
}

const UrlListManager::UrlList& UrlListManager::Current() { return current ? *current : PRODUCTION; }

const UrlListManager::UrlList& UrlListManager::Own() { return ownServer ? *ownServer : PRODUCTION; }

void UrlListManager::SetOwn(const UrlList& list) {
    ownServer = list;
    SetCurrent(list);
}

void UrlListManager::SetCurrent(const UrlList& list) {
    current = list;
    // The API and the site are named separately, since a local server has them at different ports.
    Http::AllowPlain(list.Api);
    Http::AllowPlain(list.WebviewBaseUrl);
}

static const char* GetPlatformPath() {
    switch (DeviceUtil::GetPlatform()) {
        case DeviceUtil::ANDROID: return "android";
        case DeviceUtil::IPHONE: return "ios";
        case DeviceUtil::WINDOWS: return "win";
        case DeviceUtil::MACOS: return "mac";
        default: return "linux";
    }
}

std::string UrlListManager::GetWebViewUrl(WebViewUrl urlType) {
    // Indexed by WebViewUrl: the order has to match the enum, and a new page goes into both at the
    // same place.
    static constexpr const char* PAGES[] = {
        "notice",
        "recommended_games",
        "abouts/fund_settlement_method",
        "abouts/privacy_policy",
        "abouts/right_notation",
        "abouts/specified_commercial_transaction_law",
        "abouts/terms_of_service",
        "faq",
    };
    const LangData* lang = LanguageManager::GetCurrentLang();
    // The FAQ on Android without a language ends in /faq/android/en/index.html.
    return Format("{0}/{1}/{2}/{3}/index.html", Current().WebviewBaseUrl, PAGES[int(urlType)], GetPlatformPath(),
                  lang ? lang->webviewUrlPath : "en");
}

std::string UrlListManager::ToCurrentSite(std::string url) {
    const std::string& packedSite = PRODUCTION.WebviewBaseUrl;
    // Swaps only the beginning; an address that doesn't start with the packed site comes back
    // unchanged.
    if (url.starts_with(packedSite)) url.replace(0, packedSite.size(), Current().WebviewBaseUrl);
    return url;
}

bool UrlListManager::IsOpenedInBrowser(std::string_view url) {
    const std::optional<Url> link = Url::Parse(url);
    if (!link) return false;
    if (link->scheme == FormatUtil::OPEN_BROWSER_WITH_UID_SCHEME) return true;
    const std::optional<Url> site = Url::Parse(Current().WebviewBaseUrl);
    // Schemes other than web give false here. When the site's own address can't be parsed, a web
    // link counts as outside.
    return link->IsWeb() && !(site && link->IsInside(*site));
}

}  // namespace Olvo
