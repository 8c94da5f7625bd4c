#pragma once

#include <functional>
#include <optional>
#include <string>

namespace Olvo {

// Where the packed tables come from. Client, server and tests all load them here.
class MasterFiles {
public:
    using Source = std::function<std::optional<std::string>(const std::string& name)>;

    // The folder that holds `tables/item.json` and the others: `content` or its packed copy.
    static void SetFolder(std::string folder);
    static void SetSource(Source source);

    static std::optional<std::string> Load(const std::string& name);  // "item"
};

}  // namespace Olvo
