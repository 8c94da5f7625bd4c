/*
 * Turns a requested path into a page. Find resolves the path below the folder, links included,
 * checks that the result still lies inside, and only then reads the file. The constructor makes
 * the folder canonical because Find compares it with canonical paths.
 */
#include "server/NoticeSite.h"

#include <sys/stat.h>
#include <algorithm>

#include "base/Files.h"

namespace Olvo::Server {

namespace fs = std::filesystem;

static const char* TypeOf(const fs::path& path) {
    static const std::pair<const char*, const char*> TYPES[] = {{".html", "text/html; charset=utf-8"},
                                                                {".css", "text/css; charset=utf-8"},
                                                                {".png", "image/png"},
                                                                {".svg", "image/svg+xml"}};
    for (const auto& [ending, type] : TYPES)
        if (path.extension() == ending) return type;
    return "application/octet-stream";
}

NoticeSite::NoticeSite(const std::string& folder) : folder(fs::weakly_canonical(folder)) {}

std::optional<NoticeSite::Page> NoticeSite::Find(const std::string& path) const {
    if (path.find('\0') != std::string::npos) return std::nullopt;
    std::error_code error;
    // An absolute right side would replace the folder in this join, so relative_path strips the
    // root first. A missing file sets the error.
    const fs::path file = fs::canonical(folder / fs::path(path).relative_path(), error);
    if (error || !fs::is_regular_file(file, error)) return std::nullopt;
    // Whole path parts are compared, not letters: with the folder /a/site, the file /a/site2/x
    // differs at site2 and is refused.
    const bool isInside = std::mismatch(folder.begin(), folder.end(), file.begin(), file.end()).first == folder.end();
    if (!isInside) return std::nullopt;

    struct stat facts {};
    std::optional<std::string> content = Files::Read(file);
    if (!content || stat(file.c_str(), &facts) != 0) return std::nullopt;
    return Page{std::move(*content), TypeOf(file), int64_t(facts.st_mtime) * 1000};
}

}  // namespace Olvo::Server
