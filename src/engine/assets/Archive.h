#pragma once
// A packed archive, as olvo-pack writes them. It holds data only, each piece under the folder of `content/` that it
// came from and its file name without the ending: ("templates", "OrderPopup"). These names are keys, never paths.

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Types.h"

namespace Olvo {

class Archive {
public:
    // Loading a name that is loaded already replaces it. None with a warning when it is damaged.
    static Archive* Load(const std::string& path, std::string_view name);
    static Archive* Find(std::string_view name);
    static void UnloadAll();
    static void FitToWindow(int height);  // pixels: sprites are taken from pages that are just fine enough
    void Unload();                        // its sprites draw nothing from here on

    const std::string& Name() const { return name; }
    bool Has(std::string_view folder, std::string_view asset) const;
    std::optional<Bytes> Read(std::string_view folder, std::string_view asset) const;  // none when absent or damaged
    std::optional<std::string> ReadText(std::string_view folder, std::string_view asset) const;
    std::vector<std::string> List(std::string_view folder) const;

    Archive(const Archive&) = delete;
    ~Archive();

private:
    struct Content;
    template <class T>
    std::optional<T> ReadAs(std::string_view folder, std::string_view asset) const;
    Archive(std::string name, std::unique_ptr<Content> content);
    std::string name;
    std::unique_ptr<Content> content;
};

// The same over all loaded archives, the newest first.
namespace Assets {
bool Has(std::string_view folder, std::string_view asset);
std::optional<std::string> ReadText(std::string_view folder, std::string_view asset);
std::vector<std::string> List(std::string_view folder);
}  // namespace Assets

}  // namespace Olvo
