// The game's real tables and texts: everything that code or rules rely on.

#include <gtest/gtest.h>

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>
#include <sstream>

#include "base/Json.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"

namespace Olvo::Master {

using Data = MasterDataManager;

class Content : public testing::Test {
protected:
    void SetUp() override {
        MasterFiles::SetFolder(SOURCE_DIR "/content");
        Log::SetEnabled(true);
        Log::OnMessage.Always([](Log::Kind kind, const std::string& text) {
            if (kind != Log::Kind::PLAIN) ADD_FAILURE() << text;
        });
        ASSERT_TRUE(Data::LoadAllFromJson());
    }
};

static std::string TextOfFile(const std::filesystem::path& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

static std::vector<std::smatch> FindAll(const std::string& text, const std::regex& pattern) {
    return {std::sregex_iterator(text.begin(), text.end(), pattern), {}};
}

// tools/table_check.py knows the rules of the tables among themselves.
TEST_F(Content, TablesKeepTheirRules) {
    FILE* check = popen("python3 " SOURCE_DIR "/tools/tables.py --check 2>&1", "r");
    ASSERT_NE(check, nullptr);
    std::string said;
    char part[4096];
    while (const size_t count = std::fread(part, 1, sizeof part, check)) said.append(part, count);
    EXPECT_EQ(pclose(check), 0) << said;
}

// A misspelt member would read as 0.
template <class T>
static void ExpectKnownMembers(const char* name) {
    const std::string text = MasterFiles::Load(name).value_or("");
    MasterRows<T> blank;
    blank.rows.emplace_back();
    const std::string known = JsonUtil::ToJson(blank);
    std::set<std::string> unknown;
    for (const auto& member : FindAll(text, std::regex(R"re([{,]("\w+":))re")))
        if (known.find(member.str(1)) == std::string::npos) unknown.insert(member.str(1));
    EXPECT_EQ(unknown, std::set<std::string>()) << name;
}

TEST_F(Content, MembersAreKnown) {
    ExpectKnownMembers<Album>("album");
    ExpectKnownMembers<AnimSpeed>("anim_speed");
    ExpectKnownMembers<Box>("box");
    ExpectKnownMembers<Chara>("chara");
    ExpectKnownMembers<CharaBook>("chara_book");
    ExpectKnownMembers<CharaTalk>("chara_talk");
    ExpectKnownMembers<Costume>("costume");
    ExpectKnownMembers<DailySlot>("daily_slot");
    ExpectKnownMembers<Deco>("deco");
    ExpectKnownMembers<Expansion>("expansion");
    ExpectKnownMembers<ExpansionCost>("expansion_cost");
    ExpectKnownMembers<Facility>("facility");
    ExpectKnownMembers<Item>("item");
    ExpectKnownMembers<Jewel>("jewel");
    ExpectKnownMembers<Level>("level");
    ExpectKnownMembers<Nickname>("nickname");
    ExpectKnownMembers<NikakudoriStageData>("nikakudori_stage_data");
    ExpectKnownMembers<ProfileIcon>("profile_icon");
    ExpectKnownMembers<Quest>("quest");
    ExpectKnownMembers<Recipe>("recipe");
    ExpectKnownMembers<Setting>("setting");
    ExpectKnownMembers<SystemMsg>("system_msg");
    ExpectKnownMembers<Tips>("tips");
    ExpectKnownMembers<Tutorial>("tutorial");
    ExpectKnownMembers<UserHelp>("user_help");
    ExpectKnownMembers<VisitorEvent>("visitor_event");
    ExpectKnownMembers<Warehouse>("warehouse");
}

// The first-play tutorial is a script: the player must be able to pass every step.
TEST_F(Content, TutorialCanBePassed) {
    const int startCoins = 200, seeds = 4, animals = 2;
    const Item& wheat = *Data::Item.FindById(100000);
    const Item& milk = *Data::Item.FindById(300000);
    const Item& bread = *Data::Item.FindById(400000);

    auto openAt = [](const Item& product, int level) {  // what the same building can make at a level
        std::vector<int> open;
        for (const Item* item : Data::Item.FindByDecoId(product.decoId))
            if (item->unlockLv <= level) open.push_back(item->id);
        return open;
    };
    EXPECT_EQ(openAt(wheat, 1), std::vector<int>{wheat.id});
    EXPECT_EQ(openAt(bread, 2), std::vector<int>{bread.id});

    const int needed = Data::Level.FindById(2)->xp;
    EXPECT_GE(seeds * wheat.xp + animals * milk.xp, needed) << "level 2 comes with the second milk";
    EXPECT_LT(seeds * wheat.xp + milk.xp, needed) << "and not before";

    std::map<int, int> held{{wheat.id, seeds}, {milk.id, animals}};
    for (const ItemCount& food : *Data::Item.GetMaterials(milk.id)) held[food.itemId] -= food.count * animals;
    for (const ItemCount& part : *Data::Item.GetMaterials(bread.id)) held[part.itemId] -= part.count;
    for (const auto& [itemId, left] : held) EXPECT_GE(left, 0) << itemId;
    EXPECT_EQ(Data::Setting.GetTimeShortenJewel(bread.time * 1000LL), 1);

    const Facility& bakery = *Data::Facility.GetByDecoId(bread.decoId).at(0);
    const Deco& sunflowers = *Data::Deco.FindById(4002000);
    EXPECT_EQ(bakery.unlockLv, 2);
    EXPECT_TRUE(Master::DecoManager::CanCraft(sunflowers, 1, 2));
    EXPECT_TRUE(sunflowers.internalAb);
    EXPECT_FALSE(sunflowers.limited);
    EXPECT_LE(seeds * wheat.coinCost + bakery.priceCoin + sunflowers.priceCoin, startCoins);
    EXPECT_LE(Data::Recipe.FindById(sunflowers.recipeId)->unlockLv, 2);
}

// --- What the code asks for -------------------------------------------------------------------

struct Asked {
    std::string key, where;
    int arguments = 0;
};

// Arguments behind the first one, up to the call's closing bracket.
static int CountArguments(const std::string& text, size_t at) {
    int depth = 1, count = 0;
    bool quoted = false;
    for (; at < text.size() && depth > 0; at++) {
        const char c = text[at];
        if (c == '"' && text[at - 1] != '\\') quoted = !quoted;
        if (quoted) continue;
        if (c == '(' || c == '{' || c == '[') depth++;
        if (c == ')' || c == '}' || c == ']') depth--;
        if (c == ',' && depth == 1) count++;
    }
    return count;
}

static std::vector<Asked> CollectAsked(const std::regex& call, const char* folder, const char* ending) {
    std::vector<Asked> all;
    for (const auto& file : std::filesystem::recursive_directory_iterator(std::string(SOURCE_DIR "/") + folder)) {
        if (!file.path().string().ends_with(ending)) continue;
        const std::string text = TextOfFile(file.path());
        for (const auto& match : FindAll(text, call)) {
            const size_t behind = size_t(match.position() + match.length());
            const bool optional = text.compare(behind, 6, ", true") == 0 || text.compare(behind, 7, ", false") == 0;
            const bool filledLater = match.prefix().str().ends_with("Format(");
            all.push_back({match.str(1), file.path().filename(),
                           optional      ? 0
                           : filledLater ? 9
                                         : CountArguments(text, behind)});
        }
    }
    return all;
}

static int CountPlaces(const std::string& text) {
    int count = 0;
    for (const auto& place : FindAll(text, std::regex(R"(\{(\d)[^}]*\})")))
        count = std::max(count, std::stoi(place.str(1)) + 1);
    return count;
}

TEST_F(Content, TextsThatTheCodeAsksFor) {
    const std::regex call(R"re((?:GetText|SetTextFromKey)\(\s*"([^"]+)")re");
    std::vector<Asked> asked = CollectAsked(call, "src", ".cpp");
    for (auto& one : CollectAsked(call, "src", ".h")) asked.push_back(one);
    for (auto& one :
         CollectAsked(std::regex(R"re( (?:key|title|heading|empty)="([^"$]+)")re"), "content/templates", ".xml"))
        asked.push_back({one.key, one.where, 9});  // code may fill it in
    ASSERT_GT(asked.size(), 400u);
    for (const LangData& lang : LanguageManager::GetLanguages()) {
        LanguageManager::Init(lang.lang);
        ASSERT_TRUE(Data::ReloadLocalize());
        for (const Asked& one : asked) {
            const std::string text = Data::Localize.GetText(one.key, true);
            EXPECT_NE(text, "") << lang.webviewUrlPath << ": " << one.key << ", " << one.where;
            EXPECT_LE(CountPlaces(text), one.arguments) << lang.webviewUrlPath << ": " << one.key << ", " << one.where;
        }
    }
}

// Quoted words in the shape of a text key, word_word, with what stands before them.
static std::vector<std::pair<std::string, std::string_view>> KeysIn(std::string_view text) {
    std::vector<std::pair<std::string, std::string_view>> keys;
    const auto isInWord = [](unsigned char c) { return std::isalnum(c) || c == '_'; };
    for (size_t at = text.find('"'); at != text.npos; at = text.find('"', at + 1)) {
        const std::string_view rest = text.substr(at + 1);
        const size_t length = size_t(std::ranges::find_if_not(rest, isInWord) - rest.begin());
        const std::string_view word = rest.substr(0, length);
        if (rest.substr(length).starts_with('"') && word.find('_') != word.npos && std::islower((unsigned char)word[0]))
            keys.emplace_back(word, text.substr(0, at));
    }
    return keys;
}

// Most keys reach their text through lists, fields and arguments of every kind. So whatever is written like one must
// be known: as a text or a setting, or as a file or a node of the content.
TEST_F(Content, KeysThatTheCodeNames) {
    const std::regex others(
        "[lr]_|af_\\w+|level_\\d+|app_ver|os_ver|icon_notification_\\w+|scheduled_channel|recommended_games");
    std::set<std::string> known{"loginbonus_header"};  // a language follows
    for (const char* table : {"localize", "setting"}) {
        const std::string rows = *MasterFiles::Load(table);
        for (const auto& [word, before] : KeysIn(rows))
            if (before.ends_with("\"key\":")) known.insert(word);
    }
    std::map<std::string, std::string> asked;  // and where
    for (const char* folder : {SOURCE_DIR "/src", SOURCE_DIR "/content"}) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
            const std::string ending = file.path().extension();
            known.insert(file.path().stem());
            if (ending != ".cpp" && ending != ".h" && ending != ".xml") continue;
            const std::string text = TextOfFile(file.path());
            for (const auto& [word, before] : KeysIn(text)) {
                if (before.ends_with(" name=")) known.insert(word);
                else if (!before.ends_with(" look=") && !before.ends_with(" picture=")) asked[word] = file.path();
            }
        }
    }
    EXPECT_GT(asked.size(), 900u);
    for (const auto& [word, file] : asked) {
        const auto next = known.lower_bound(word);
        const bool isBeginning = word.back() == '_' && next != known.end() && next->starts_with(word);
        EXPECT_TRUE(isBeginning || known.contains(word) || std::regex_match(word, others))
            << file << ": " << word << " is no text, setting, file or node, nor among the `others`";
    }
}

TEST_F(Content, SettingsThatTheCodeAsksFor) {
    const std::regex call(R"re(Get(?:IntValue|StrValue|BoolValue|Divisor)\(\s*"([^"]+)")re");
    const std::string settings = *MasterFiles::Load("setting");
    int count = 0;
    for (const char* ending : {".cpp", ".h"}) {
        for (const Asked& one : CollectAsked(call, "src", ending)) {
            const bool mayBeZero = one.key == "background_image_no" || one.key == "omoya_image_no";
            EXPECT_TRUE(mayBeZero || settings.find('"' + one.key + '"') != std::string::npos)
                << one.key << ", " << one.where;
            count++;
        }
    }
    EXPECT_GT(count, 2);
}

}  // namespace Olvo::Master
