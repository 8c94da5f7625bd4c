/*
 * Splits, joins, escapes and compares addresses, leaving the parsing to libcurl's URL functions.
 * Parse yields a Url with scheme and host in lower case and the port filled in, so that origins
 * can be compared field by field.
 */
#include "base/Url.h"

#include <curl/curl.h>
#include <cstdlib>
#include <memory>

#include "base/Letters.h"

namespace Olvo {

using Handle = std::unique_ptr<CURLU, decltype(&curl_url_cleanup)>;

static std::string Part(CURLU* url, CURLUPart part, unsigned flags = 0) {
    char* text = nullptr;
    // A missing part and a failure both give an empty string. libcurl allocates the text, so it is
    // copied and then released with curl_free.
    if (curl_url_get(url, part, &text, flags) != CURLUE_OK) return {};
    std::string copy = text;
    curl_free(text);
    return copy;
}

std::optional<Url> Url::Parse(std::string_view text) {
    // This also refuses a zero byte, at which c_str() below would cut the text short.
    for (const unsigned char c : text)
        if (c <= 0x20 || c == 0x7f || c == '\\') return std::nullopt;
    const Handle parsed(curl_url(), &curl_url_cleanup);
    // The flag admits schemes that libcurl cannot fetch, so callers that need a web address must
    // still ask IsWeb.
    if (curl_url_set(parsed.get(), CURLUPART_URL, std::string(text).c_str(), CURLU_NON_SUPPORT_SCHEME) != CURLUE_OK)
        return std::nullopt;
    Url url;
    url.scheme = Letters::Lower(Part(parsed.get(), CURLUPART_SCHEME));
    url.host = Letters::Lower(Part(parsed.get(), CURLUPART_HOST));
    // 0 when the address names no port and libcurl knows none for the scheme.
    url.port = std::atoi(Part(parsed.get(), CURLUPART_PORT, CURLU_DEFAULT_PORT).c_str());
    url.path = Part(parsed.get(), CURLUPART_PATH);
    url.query = Part(parsed.get(), CURLUPART_QUERY);
    url.fragment = Part(parsed.get(), CURLUPART_FRAGMENT);
    return url;
}

bool Url::IsWeb(std::string_view text) {
    const std::optional<Url> url = Parse(text);
    return url && url->IsWeb();
}

std::string Url::Escape(std::string_view value) {
    std::string out;
    for (const unsigned char c : value) {
        const bool plain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '-' ||
                           c == '.' || c == '_' || c == '~';
        if (plain) {
            out += char(c);
            continue;
        }
        // Works byte by byte: a space becomes %20, and é in UTF-8 becomes %C3%A9.
        out += '%';
        out += "0123456789ABCDEF"[c >> 4];
        out += "0123456789ABCDEF"[c & 15];
    }
    return out;
}

std::string Url::Join(std::string_view page, std::string_view link) {
    const Handle joined(curl_url(), &curl_url_cleanup);
    // Setting a relative link on a handle that holds the page resolves it against the page: from
    // /a/b the link c leads to /a/c.
    for (const std::string_view part : {page, link})
        if (curl_url_set(joined.get(), CURLUPART_URL, std::string(part).c_str(), 0) != CURLUE_OK) return "";
    return Part(joined.get(), CURLUPART_URL);
}

bool Url::IsInside(const Url& site) const {
    if (!HasOriginOf(site)) return false;
    std::string folder = site.path;
    while (!folder.empty() && folder.back() == '/') folder.pop_back();
    // The site path /help covers /help and /help/a but not /helper. A site path of "/" shrinks to
    // nothing and covers the whole origin.
    return path.starts_with(folder) && (path.size() == folder.size() || path[folder.size()] == '/');
}

}  // namespace Olvo
