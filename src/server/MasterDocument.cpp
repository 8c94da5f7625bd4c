#include "server/MasterDocument.h"

#include <cctype>

#include "base/HashUtil.h"
#include "base/Log.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"
#include "server/Texts.h"

namespace Olvo::Server {

static const char* const TABLES[] = {
    "localize",  "setting",       "level",       "recipe",    "deco",      "facility",           "item",
    "expansion", "expansionCost", "jewel",       "dailySlot", "chara",     "visitorEvent",       "charaBook",
    "animSpeed", "costume",       "album",       "charaTalk", "systemMsg", "tutorial",           "userHelp",
    "warehouse", "nickname",      "profileIcon", "quest",     "box",       "nikakudoriStageData"};

static constexpr std::string_view BUILT_IN_SITE = "http://127.0.0.1:8011/assets/kelo-static-site";

static std::string document;

void MasterDocument::Load(const std::string& contentFolder) {
    MasterFiles::SetFolder(contentFolder);
    Log::SetEnabled(false);
    const bool isLoaded = MasterDataManager::LoadAllFromJson();
    Log::SetEnabled(true);
    if (!isLoaded) Log::Error("The server finds no tables in ", contentFolder);
    Texts::Load(contentFolder);
    document.clear();
    for (const char* table : TABLES) {
        std::string file;
        for (const char* c = table; *c; c++) {
            if (std::isupper((unsigned char)*c)) file += '_';
            file += char(std::tolower((unsigned char)*c));
        }
        document += TextOf(document.empty() ? "{" : ",", "\"", table, "\":", MasterFiles::Load(file).value_or("null"));
    }
    document += "}";
}

std::string MasterDocument::Digest() { return HashUtil::CreateSHA256(document); }

std::string MasterDocument::Text(const std::string& site) {
    std::string text = document;
    for (size_t at = 0; (at = text.find(BUILT_IN_SITE, at)) != std::string::npos; at += site.size())
        text.replace(at, BUILT_IN_SITE.size(), site);
    return text;
}

}  // namespace Olvo::Server
