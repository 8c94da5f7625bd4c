#pragma once

#include <string>
#include <string_view>

#include "base/Types.h"

namespace Olvo::FormatUtil {

// Links of this scheme open in the browser as https links that tell who the player is.
constexpr std::string_view OPEN_BROWSER_WITH_UID_SCHEME = "kelohttps";

// The link to open for one that was tapped in a web page; null when nothing is to be opened.
Str ConvertOpenUrl(std::string_view url, int32_t userId, std::string_view uuid);

// `baseQuery` is empty or begins with "?".
std::string AddUserQueryString(std::string_view baseQuery, int32_t userId, std::string_view uuid);
void AppendQueryString(std::string& query, std::string_view key, std::string_view value, bool first);

}  // namespace Olvo::FormatUtil
