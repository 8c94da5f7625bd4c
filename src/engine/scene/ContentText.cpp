/*
 * Finds content by kind and name, either in the loaded archives or in a folder. UseFolder switches
 * the source for all later calls and builds an index of paths; the texts themselves are read anew
 * by each Find. Without it every question goes to Assets.
 */
#include "engine/scene/ContentText.h"

#include <filesystem>
#include <map>

#include "base/Files.h"
#include "base/Log.h"
#include "engine/assets/Archive.h"

namespace Olvo::ContentText {

namespace fs = std::filesystem;

// Indexed by Kind, so the order must be that of the enum.
static const char* const FOLDERS[] = {"templates", "scenes", "settings", "animations"};

// By kind and file name without its ending; folders below are only for order.
static std::map<std::string, fs::path, std::less<>> files[std::size(FOLDERS)];
static bool fromFolder = false;

void UseFolder(const std::string& contentFolder) {
    fromFolder = true;
    for (size_t kind = 0; kind < std::size(FOLDERS); kind++) {
        files[kind].clear();
        // With this argument a folder that is missing gives an empty walk instead of an exception.
        std::error_code failure;
        for (const auto& entry : fs::recursive_directory_iterator(fs::path(contentFolder) / FOLDERS[kind], failure)) {
            if (entry.path().extension() != ".xml") continue;
            // The first file met keeps the name: shop/Row.xml and list/Row.xml are both "Row", and
            // the second is only reported.
            const auto [at, isNew] = files[kind].emplace(entry.path().stem(), entry.path());
            if (!isNew) Log::Warning("two files of one name: ", at->second.string(), ", ", entry.path().string());
        }
    }
}

std::optional<File> Find(Kind kind, std::string_view name) {
    if (!fromFolder) {
        std::optional<std::string> text = Assets::ReadText(FOLDERS[int(kind)], name);
        if (!text) return std::nullopt;
        return File{std::string(FOLDERS[int(kind)]) + "/" + std::string(name), std::move(*text)};
    }
    const auto found = files[int(kind)].find(name);
    if (found == files[int(kind)].end()) return std::nullopt;
    std::optional<std::string> text = Files::Read(found->second);
    if (!text) return std::nullopt;
    return File{found->second.string(), std::move(*text)};
}

bool Exists(Kind kind, std::string_view name) {
    return fromFolder ? files[int(kind)].contains(name) : Assets::Has(FOLDERS[int(kind)], name);
}

std::vector<std::string> Names(Kind kind) {
    if (!fromFolder) return Assets::List(FOLDERS[int(kind)]);
    std::vector<std::string> names;
    // The map is sorted by name, which gives the promised order.
    for (const auto& [name, path] : files[int(kind)]) names.push_back(name);
    return names;
}

}  // namespace Olvo::ContentText
