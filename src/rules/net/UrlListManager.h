#pragma once
// The servers that the client talks to, and every address that is no path of the API.

#include <string>
#include <string_view>

namespace Olvo {

class UrlListManager {
public:
    struct UrlList {
        std::string Api;             // no trailing slash
        std::string WebviewBaseUrl;  // the notice site

        static UrlList CreateLocalServer(std::string_view host, int port = 8010);  // the site is at the next port
        bool operator==(const UrlList&) const = default;
    };

    enum class WebViewUrl {
        NOTICE,
        RECOMMENDED_GAMES,
        FUND_SETTLEMENT_METHOD,
        PRIVACY_POLICY,
        RIGHT_NOTATION,
        SPECIFIED_COMMERCIAL_TRANSACTION_LAW,
        TERMS_OF_SERVICE,
        FAQ,
    };

    static const UrlList PRODUCTION;  // the local server, unless the start says otherwise
    static const UrlList STAGING;
    static const UrlList DEVELOP;

    // The server that the game was started with: its ports differ from start to start.
    static const UrlList& Own();
    static void SetOwn(const UrlList& list);  // and makes it the current one

    static const UrlList& Current();  // PRODUCTION until another is set
    static void SetCurrent(const UrlList& list);
    static std::string ApiServer() { return Current().Api; }

    static std::string GetWebViewUrl(WebViewUrl urlType);
    // Until the first login the tables are the packed ones, which don't know where the site is today.
    static std::string ToCurrentSite(std::string url);
    static std::string GetMiscUrl() { return Current().WebviewBaseUrl + "/misc/"; }

    // Links out of the notice site open in the browser, see NoticeSiteService::GetBrowserUrl.
    static bool IsOpenedInBrowser(std::string_view url);
};

}  // namespace Olvo
