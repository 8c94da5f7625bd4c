#include "base/FormatUtil.h"

#include <algorithm>

#include "base/HashUtil.h"
#include "base/Log.h"
#include "base/Url.h"

namespace Olvo::FormatUtil {

void AppendQueryString(std::string& query, std::string_view key, std::string_view value, bool first) {
    query += first ? '?' : '&';
    query += key;
    query += '=';
    query += Url::Escape(value);
}

std::string AddUserQueryString(std::string_view baseQuery, int32_t userId, std::string_view uuid) {
    std::string query(baseQuery);
    AppendQueryString(query, "uid", std::to_string(userId), query.empty());
    AppendQueryString(query, "isu", HashUtil::CreateMD5(uuid), false);
    return query;
}

Str ConvertOpenUrl(std::string_view url, int32_t userId, std::string_view uuid) {
    const std::optional<Url> parsed = Url::Parse(url);
    if (!parsed || parsed->host.empty()) {
        Log::Plain("URLでない");
        return {};
    }
    Log::Plain("URI Scheme: ", parsed->scheme);
    if (parsed->IsWeb()) return url;
    if (parsed->scheme != OPEN_BROWSER_WITH_UID_SCHEME) return {};

    const size_t fragment = std::min(url.find('#'), url.size());
    const size_t query = std::min(url.find('?'), fragment);
    std::string converted = "https";
    converted += url.substr(parsed->scheme.size(), query - parsed->scheme.size());
    converted += AddUserQueryString(url.substr(query, fragment - query), userId, uuid);
    converted += url.substr(fragment);
    return converted;
}

}  // namespace Olvo::FormatUtil
