/*
 * Holds the translated texts in memory and reads files from the content folder. Load has to run
 * first: it sets the folder that ReadContent puts before its paths and fills the rows that Get
 * searches.
 */
#include "server/Texts.h"

#include <unordered_map>

#include "base/Files.h"
#include "base/Json.h"
#include "base/Log.h"
#include "rules/master/MasterFiles.h"
#include "rules/master/MasterRecords.h"

namespace Olvo::Server::Texts {

static std::unordered_map<std::string, Master::Localize>& Rows() {
    static std::unordered_map<std::string, Master::Localize> rows;
    return rows;
}

static std::string folder;

std::optional<std::string> ReadContent(const std::string& path) { return Files::Read(folder + "/" + path); }

void Load(const std::string& contentFolder) {
    folder = contentFolder;
    Master::MasterRows<Master::Localize> table;
    const auto text = MasterFiles::Load("localize");
    if (!text || !Json::Read(*text, &table, Json::TypeOf<Master::MasterRows<Master::Localize>>(), nullptr)) {
        Log::Error("The table of texts cannot be read");
        return;
    }
    // When a key occurs twice, the later row wins. Loading again overwrites rows but removes none.
    for (Master::Localize& row : table.rows) Rows()[row.key] = row;
}

Str Get(std::string_view key, std::string_view lang) {
    const auto found = Rows().find(std::string(key));
    // An unknown key comes back as its own text, so a gap in the table shows up instead of
    // failing.
    if (found == Rows().end()) return Str(key);
    const Master::Localize& row = found->second;
    // Any language other than the two named here gets the Japanese text.
    return lang == "EN" ? row.en : lang == "ZH_TW" ? row.zhTw : row.ja;
}

bool IsLang(std::string_view name) { return name == "JA" || name == "EN" || name == "ZH_TW"; }

}  // namespace Olvo::Server::Texts
