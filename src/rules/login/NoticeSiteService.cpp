/*
 * Finds out whether the notice page is due and which address a link leads to. Request first judges
 * by the stored visit and then asks the site, so a change found there replaces EXPIRED with
 * MODIFIED. GetBrowserUrl hands the player's id and uuid to the conversion, except for links of
 * the game's scheme to other hosts.
 */
#include "rules/login/NoticeSiteService.h"

#include <memory>

#include "base/FormatUtil.h"
#include "base/Log.h"
#include "base/Url.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

Routine NoticeSiteService::Request() {
    if (LocalSaveDataService::NeedsShowNoticeSite()) {
        Log::Plain("Notice Site Expired");
        Status = NoticeSiteDisplayStatus::EXPIRED;
        co_await NextFrame();
    }
    // Shared with the callback, which another routine holds. It stays false when no date comes
    // back, and Status is then left alone.
    const auto modified = std::make_shared<bool>(false);
    const std::function<void(bool)> take = [modified](bool isNew) { *modified = isNew; };
    co_await LocalSaveDataService::RequestLastModified(take);
    if (*modified) Status = NoticeSiteDisplayStatus::MODIFIED;
}

// The whole host has to match, so a subdomain of one of the three does not count. An address that
// can't be parsed matches nothing.
static bool IsOurHost(const std::string& host) {
    const auto isAt = [&host](std::string_view address) {
        const std::optional<Url> ours = Url::Parse(address);
        return ours && ours->host == host;
    };
    return isAt(UrlListManager::Current().WebviewBaseUrl) ||
           isAt(MasterDataManager::Setting.GetStrValue("inquiry_url")) ||
           isAt(MasterDataManager::Setting.GetStrValue("guidelines_url"));
}

Str NoticeSiteService::GetBrowserUrl(std::string_view link) {
    const std::optional<Url> url = Url::Parse(link);
    // Only the scheme is replaced; everything from the colon on stays as it was, and neither id
    // nor uuid is added.
    if (url && url->scheme == FormatUtil::OPEN_BROWSER_WITH_UID_SCHEME && !url->host.empty() && !IsOurHost(url->host))
        return std::string("https").append(link.substr(url->scheme.size()));
    return FormatUtil::ConvertOpenUrl(link, LocalSaveDataService::GetUserId(), LocalSaveDataService::GetUuid());
}

}  // namespace Olvo
