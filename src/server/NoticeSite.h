#pragma once

#include <filesystem>
#include <optional>
#include <string>

namespace Olvo::Server {

// The pages that the game shows in its web view: files below one folder, and nothing else.
class NoticeSite {
public:
    struct Page {
        std::string content;
        const char* type;
        int64_t modifiedAt;  // Unix milliseconds
    };

    explicit NoticeSite(const std::string& folder);
    std::optional<Page> Find(const std::string& path) const;

private:
    std::filesystem::path folder;
};

}  // namespace Olvo::Server
