#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Olvo {

// The parts of an absolute address.
struct Url {
    std::string scheme;    // lower case
    std::string host;      // lower case
    int port = 0;          // the scheme's own when the address names none
    std::string path;      // begins with "/"
    std::string query;     // without "?"
    std::string fragment;  // without "#"

    static std::optional<Url> Parse(std::string_view text);
    static bool IsWeb(std::string_view text);           // an absolute http or https address
    static std::string Escape(std::string_view value);  // all but letters, digits and - . _ ~
    // Where a link of the page leads; empty when that is no address.
    static std::string Join(std::string_view page, std::string_view link);

    bool IsWeb() const { return !host.empty() && (scheme == "http" || scheme == "https"); }
    bool HasOriginOf(const Url& other) const {
        return scheme == other.scheme && host == other.host && port == other.port;
    }
    // Below the folder or page that `site` names.
    bool IsInside(const Url& site) const;
};

}  // namespace Olvo
