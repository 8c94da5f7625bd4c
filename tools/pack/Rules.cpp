#include "Rules.h"

#include <filesystem>
#include <iostream>

#include <pugixml.hpp>

#include "Files.h"
#include "base/JsonType.h"

namespace Olvo::Pack {

struct LevelRow {
    int32_t id = 0, unlockLv = 0;
    FIELDS(LevelRow, id, unlockLv)
};
struct LevelTable {
    List<LevelRow> rows;
    FIELDS(LevelTable, rows)
};

bool Rules::Read(const std::string& file) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_file(file.c_str());
    if (!result) {
        std::cerr << file << ": " << result.description() << "\n";
        return false;
    }
    for (pugi::xml_node rule : document.child("Pack").children()) {
        const std::string kind = rule.name(), name = rule.attribute("name").value();
        if (kind == "Archive") {
            for (pugi::xml_node take : rule.children("Take"))
                patterns.push_back({name, take.attribute("path").value()});
        } else if (kind == "Atlas") {
            forms[name].push_back({rule.attribute("scale").as_float(1), rule.attribute("upToHeight").as_int(),
                                   rule.attribute("shrinks").as_bool(), rule.attribute("stays").as_bool()});
        } else if (kind == "ByLevel") {
            const std::string path = std::filesystem::path(file).parent_path() / rule.attribute("table").value();
            const Rec<LevelTable> table = JsonUtil::ToObject<LevelTable>(ReadFile(path));
            if (table->rows.empty()) {
                std::cerr << path << ": has no rows\n";
                return false;
            }
            for (const LevelRow& row : table->rows) levels[name + std::to_string(row.id)] = row.unlockLv;
        } else if (kind == "Font" || kind == "Licence") {
            const std::filesystem::path path = rule.attribute("file").value();
            fonts[path.filename()] = path;
            if (kind == "Font") fonts[path.stem().string() + ".txt"] = rule.attribute("licence").value();
        } else {
            std::cerr << file << ": no rule is called " << kind << "\n";
            return false;
        }
    }
    return true;
}

static bool Fits(std::string_view pattern, std::string_view text) {
    const size_t star = pattern.find('*');
    if (star == std::string_view::npos) return pattern == text;
    if (!text.starts_with(pattern.substr(0, star))) return false;
    const std::string_view rest = pattern.substr(star + 1);
    for (size_t from = star; from <= text.size(); from++)
        if (Fits(rest, text.substr(from))) return true;
    return false;
}

std::string Rules::ArchiveOf(std::string_view path) const {
    for (const Pattern& pattern : patterns)
        if (Fits(pattern.path, path)) return pattern.archive;
    return "internal";
}

int Rules::LevelOf(std::string_view picture) const {
    auto found = levels.upper_bound(picture);
    return found != levels.begin() && picture.starts_with((--found)->first) ? found->second : 0;
}

std::vector<Rules::Form> Rules::FormsOf(std::string_view atlas) const {
    const auto found = forms.find(atlas);
    return found == forms.end() ? std::vector<Form>(1) : found->second;
}

}  // namespace Olvo::Pack

JSON_TYPE(Olvo::Pack::LevelTable)
