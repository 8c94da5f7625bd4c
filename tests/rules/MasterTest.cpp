/*
 * Fills master tables from short JSON texts and checks what their lookups answer: ids, groups,
 * prices, unlocks, texts and settings. RowsOf parses a text into rows, SetRows puts them into a
 * table, and Ids reduces an answer to the ids that are compared. Many tests use the static tables
 * of MasterDataManager, which outlive a test, so a test has to fill the table it reads, except
 * where it wants the key to be absent. The last test takes the whole way instead, from a
 * document's text through Receive into SetMasterJson, and checks that a document with a gap is
 * refused.
 */
#include <gtest/gtest.h>

#include "base/Json.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/records/PresentType.h"

namespace Olvo::Master {

// Puts the text between the brackets of a rows document, so a test writes just the objects with
// commas between them. A text that cannot be read fails the test with the parser's reason but does
// not stop it; whatever was read is still returned.
template <class T>
static List<T> RowsOf(std::string_view text) {
    MasterRows<T> document;
    std::string why;
    EXPECT_TRUE(Json::Read(R"({"rows":[)" + std::string(text) + "]}", &document, Json::TypeOf<MasterRows<T>>(), &why))
        << why;
    return document.rows;
}

// Keeps the order of the rows, so comparing with a list of ids checks the sorting as well as the
// selection.
template <class T>
static std::vector<int> Ids(const Rows<T>& rows) {
    std::vector<int> ids;
    for (const T* row : rows) ids.push_back(row->id);
    return ids;
}

using Numbers = std::vector<int>;

TEST(Tables, KeepTheRowsOfThePreviousFill) {
    IdEnabledDataManager<Facility> table("Facility");
    table.SetRows(RowsOf<Facility>(R"({"id":7,"buildTime":1,"enabled":true},{"id":9,"enabled":true},{"id":3})"));
    // Taken before the second fill on purpose: the pointer is read again afterwards.
    const Facility* held = table.FindById(7);
    EXPECT_EQ(table.FindById(3), nullptr) << "an absent `enabled` means off";

    // Of a key that is there twice the last row counts, at the place of the first.
    table.SetRows(RowsOf<Facility>(
        R"({"id":7,"buildTime":2,"enabled":true},{"id":9,"enabled":true},{"id":7,"buildTime":3,"enabled":true})"));
    // The row of the first fill is still alive and still says 1, though the table now answers 3
    // for the same id. Code that holds a row across one refill therefore keeps reading the old
    // values until it looks the row up again.
    EXPECT_EQ(held->buildTime, 1);
    EXPECT_EQ(table.FindById(7)->buildTime, 3);
    EXPECT_EQ(Ids(table.GetValues()), (Numbers{7, 9}));
}

// Row 2 has the right group but no `enabled`, so the group lists 1 and 3. A group nobody belongs
// to gives an empty list.
TEST(Tables, Groups) {
    MasterDataManager::CharaTalk.SetRows(RowsOf<CharaTalk>(
        R"({"id":1,"groupId":5,"enabled":true,"bgColor":[255,0]},{"id":2,"groupId":5},{"id":3,"groupId":5,"enabled":true})"));
    EXPECT_EQ(Ids(MasterDataManager::CharaTalk.GetByGroupId(5)), (Numbers{1, 3}));
    EXPECT_TRUE(MasterDataManager::CharaTalk.GetByGroupId(6).empty());
    // Colour parts are scaled from 0..255 to 0..1, and parts that are absent count as full:
    // [255,0] becomes 1, 0 and then 1, 1 for blue and alpha.
    EXPECT_EQ(MasterDataManager::CharaTalk.GetByGroupId(5)[0]->GetBgColor(), (std::array<float, 4>{1, 0, 1, 1}));
}

// Each capital inside a name starts a new word with an underscore before it, while the first
// letter is just lowered.
TEST(Tables, ResourceNames) {
    EXPECT_EQ(MasterDataManager::GetMasterJsonName("ExpansionCost"), "expansion_cost");
    EXPECT_EQ(MasterDataManager::GetMasterJsonName("NikakudoriStageData"), "nikakudori_stage_data");
    EXPECT_EQ(MasterDataManager::GetMasterJsonName("Item"), "item");
}

TEST(Tables, ItemsAndFacilities) {
    auto& item = MasterDataManager::Item;
    item.SetRows(RowsOf<Item>(
        R"({"id":1,"type":3,"material2Id":5,"material2Num":4,"enabled":true},{"id":2,"type":4,"enabled":true},{"id":3,"type":1})"));
    // Item 1 names its second material but not its first; the gap is skipped, which leaves one
    // entry of item 5, four times.
    EXPECT_EQ(*item.GetMaterials(1), (std::vector<ItemCount>{{5, 4}}));
    // Empty and null mean different things here: item 2 is enabled and has no materials, while
    // item 3 is off and so is not found at all. A caller has to check for null before reading the
    // list.
    EXPECT_TRUE(item.GetMaterials(2)->empty());
    EXPECT_EQ(item.GetMaterials(3), nullptr);
    // Type 3 belongs in the warehouse and type 4 does not. Item 3 gets false because its row is
    // off, like an item that is unknown.
    EXPECT_TRUE(item.IsWarehouseItem(1));
    EXPECT_FALSE(item.IsWarehouseItem(2));
    EXPECT_FALSE(item.IsWarehouseItem(3));

    auto& facility = MasterDataManager::Facility;
    facility.SetRows(RowsOf<Facility>(
        R"({"id":1,"decoId":10,"unlockLv":7,"priceSlot3":3,"priceSlot8":8,"enabled":true},)"
        R"({"id":2,"decoId":10,"unlockLv":7,"enabled":true},{"id":3,"decoId":11,"unlockLv":6,"enabled":true})"));
    // Facilities 1 and 2 share decoration 10 and both unlock at 7, so they become one pair of the
    // decoration and how many unlock. Facility 3 unlocks at 6 and is absent: the level has to
    // match exactly, not merely be reached.
    EXPECT_EQ(facility.GetUnlockedDecoList(7), (std::vector<std::pair<int, int>>{{10, 2}}));
    // The argument is the count of slots beyond the first three, so 0 reads priceSlot3 and 5 reads
    // priceSlot8. Counts outside 0 to 5 give no value, and neither does an unknown facility.
    EXPECT_EQ(facility.GetPriceSlot(1, 0), 3);
    EXPECT_EQ(facility.GetPriceSlot(1, 5), 8);
    for (int count : {-1, 6}) EXPECT_EQ(facility.GetPriceSlot(1, count), std::nullopt);
    EXPECT_EQ(facility.GetPriceSlot(99, 0), std::nullopt);
}

// One recipe leads to four decorations at 1, 3, 3 and 5 held. The first has a far higher unlock
// level than the others, which shows where the level is ignored.
TEST(Tables, DecorationsOfARecipe) {
    auto& deco = MasterDataManager::Deco;
    deco.SetRows(RowsOf<Deco>(R"({"id":1,"recipeId":10,"recipeNum":1,"unlockLv":50,"enabled":true},)"
                              R"({"id":2,"recipeId":10,"recipeNum":3,"unlockLv":5,"enabled":true},)"
                              R"({"id":3,"recipeId":10,"recipeNum":3,"unlockLv":5,"enabled":true},)"
                              R"({"id":4,"recipeId":10,"recipeNum":5,"unlockLv":5,"enabled":true})"));
    // The list holds what is already reached plus the next step, and a step may have several
    // decorations: with 1 held, the next step is 3 and brings both 2 and 3. With 3 held at level
    // 4, decoration 4 is withheld because it needs level 5. Decoration 1 is listed with none held
    // even though its level 50 is above 9.
    struct {
        int held, level;
        Numbers listed;
    } const cases[] = {{0, 9, {1}}, {1, 9, {1, 2, 3}}, {3, 9, {1, 2, 3, 4}}, {3, 4, {1, 2, 3}}, {9, 9, {1, 2, 3, 4}}};
    for (const auto& one : cases)
        EXPECT_EQ(Ids(deco.FindAvailableAndNextDecosByRecipe(10, one.held, one.level)), one.listed) << one.held;
    // Next means strictly more than what is held: 3 held leads to the row at 5, and 5 held leads
    // nowhere.
    EXPECT_EQ(deco.FindNextDecoByRecipe(10, 3)->id, 4);
    EXPECT_EQ(deco.FindNextDecoByRecipe(10, 5), nullptr);
    // The count goes from 1 to 3, with the old count excluded and the new one included, so
    // decoration 1 is not new again.
    EXPECT_EQ(Ids(deco.FindNewCraftableDecos(10, 1, 3, 5)), (Numbers{2, 3}));
    // From 0 to 3 passes the steps 1 and 3, but level 4 is below the 5 that decorations 2 and 3
    // need. Decoration 1 stays in spite of its level 50.
    EXPECT_EQ(Ids(deco.FindNewCraftableDecos(10, 0, 3, 4)), (Numbers{1}));
}

TEST(Tables, AlbumsAndWarehouse) {
    AlbumManager albums;
    albums.SetRows(
        RowsOf<Album>(R"({"id":3,"order":3,"lv":3,"enabled":true},{"id":1,"order":1,"lv":1,"enabled":true},)"
                      R"({"id":2,"order":2,"lv":8,"enabled":true},{"id":4,"order":4,"lv":9,"enabled":true})"));
    // Rows come in as 3, 1, 2, 4 and go out by `order`. At level 5 albums 1 and 3 are reached;
    // album 2, which needs 8, is shown as well, and album 4, which needs 9, is not. Level 0
    // reaches none and still shows the first.
    EXPECT_EQ(Ids(albums.GetAlbumData(5)), (Numbers{1, 2, 3}));
    EXPECT_EQ(Ids(albums.GetAlbumData(0)), (Numbers{1}));

    // The warehouse adds its rows to this setting, so it has to be filled before the capacities
    // are asked for.
    MasterDataManager::Setting.SetRows(RowsOf<Setting>(R"({"key":"initial_capacity","intValue":100})"));
    auto& warehouse = MasterDataManager::Warehouse;
    warehouse.SetRows(
        RowsOf<Warehouse>(R"({"id":1,"capacity":50,"enabled":true},{"id":2,"capacity":30,"enabled":true},)"
                          R"({"id":3,"capacity":30,"enabled":true})"));
    EXPECT_EQ(warehouse.GetMaxId(), 3);
    // Capacities add up over the ids: 0 gives the initial 100, 2 gives 100 + 50 + 30 = 180, and an
    // id beyond the last one gives the full 210.
    EXPECT_EQ(warehouse.GetCapacity(0), 100);
    EXPECT_EQ(warehouse.GetCapacity(2), 180);
    EXPECT_EQ(warehouse.GetCapacity(99), 210);
}

TEST(Settings, TypedReads) {
    SettingManager setting;
    // Key "a" comes twice, with a text in one row and a number in the other. Both are found, so an
    // empty text in the later row does not hide the earlier one.
    setting.SetRows(RowsOf<Setting>(R"({"key":"a","strValue":"x"},{"key":"a","strValue":"","intValue":5},)"
                                    R"({"key":"on","strValue":" TRUE "},{"key":"one","strValue":"1"})"));
    EXPECT_EQ(setting.GetStrValue("a"), "x");
    EXPECT_EQ(setting.GetIntValue("a"), 5);
    // Blanks around the word and its case do not matter, but the word has to be true: "1" counts
    // as false, and so does a missing key.
    EXPECT_TRUE(setting.GetBoolValue("on"));
    EXPECT_FALSE(setting.GetBoolValue("one"));
    EXPECT_FALSE(setting.GetBoolValue("none"));
    EXPECT_EQ(setting.ConvertCoinToJewelCount(7), 7) << "a missing divisor counts as 1";
    // The result is limited to the largest int instead of wrapping round.
    EXPECT_EQ(setting.GetTimeShortenJewel(INT64_MAX), INT32_MAX);

    setting.SetRows(RowsOf<Setting>(R"({"key":"jewel_coin","intValue":100},{"key":"jewel_short_sec","intValue":60})"));
    struct {
        // A part of a jewel costs a whole one: at 100 coins each, 101 coins need 2 and 250 need 3.
        // Zero and negative amounts cost nothing.
        int coins, jewels;
    } const coins[] = {{-5, 0}, {0, 0}, {1, 1}, {100, 1}, {101, 2}, {250, 3}};
    for (const auto& one : coins) EXPECT_EQ(setting.ConvertCoinToJewelCount(one.coins), one.jewels) << one.coins;
    struct {
        // The time is in milliseconds and the setting in seconds, so 60 stands for 60000: one
        // millisecond more costs a second jewel.
        int64_t time;
        int jewels;
    } const waits[] = {{0, 0}, {1, 1}, {60000, 1}, {60001, 2}, {3600000, 60}};
    for (const auto& one : waits) EXPECT_EQ(setting.GetTimeShortenJewel(one.time), one.jewels) << one.time;
}

TEST(Texts, SpeakTheCurrentLanguage) {
    auto& texts = MasterDataManager::Localize;
    // This has to run while Localize does not hold the key, hence before SetRows. The marks make a
    // missing text visible on the screen.
    EXPECT_EQ(texts.GetText("common_coin"), "!![common_coin]!!");
    LanguageManager::Init(Lang::EN);
    const auto rows = RowsOf<Localize>(
        R"({"key":"common_coin","ja":"コイン","en":"Coins"},{"key":"item_name_5","ja":"卵","en":"egg"},)"
        R"({"key":"quest_name_3","en":"Bring {0}"},{"key":"deco_name_12","en":"coop"},{"key":"empty","ja":"x"},)"
        R"({"key":"common_guide_production_item","en":"Made in the {0}"},{"key":"item_guide_1","en":"Found"})");
    texts.SetRows(rows);
    EXPECT_EQ(texts.GetCoinName(), "Coins");
    EXPECT_EQ(texts.GetText("empty"), "") << "no other language steps in";
    // The placeholder takes the name of item 5. With item 0 there is no name to put in, and the
    // braces stay as they are.
    EXPECT_EQ(texts.GetQuestName(3, 5), "Bring egg");
    EXPECT_EQ(texts.GetQuestName(3, 0), "Bring {0}");
    Item item;
    item.id = 1;
    EXPECT_EQ(texts.GetItemGuide(item), "Found");
    item.decoId = 12;
    // An item with a decoId is explained by the place that makes it, whose name fills the common
    // sentence; without one, its own guide text is used.
    EXPECT_EQ(texts.GetItemGuide(item), "Made in the coop");
    EXPECT_EQ(texts.GetPresentName(PresentType::ITEM, 5), "egg");
    // A present whose name cannot be found is told by its kind and code, whereas a missing
    // nickname is an empty text.
    EXPECT_EQ(texts.GetPresentName(PresentType::LOOT_BOX_RECIPE, 8), "LOOT_BOX_RECIPE (8)");
    EXPECT_EQ(texts.GetNickname(9), "");
    EXPECT_EQ(texts.GetText("no_such_key", 1), "!![no_such_key]!!");
    // The rows are set again after the switch, so the new language is in place when the table is
    // filled.
    LanguageManager::Init(Lang::JA);
    texts.SetRows(rows);
    EXPECT_EQ(texts.GetCoinName(), "コイン");
}

// A document with one row in each table that needs one, and without the members named.
static std::string ServerDocument(std::string_view without = "") {
    MasterJSON document;
    std::string text = "{";
    // The same row serves all the tables: `id` suits those with ids, `key` and `intValue` suit the
    // settings.
    for (const char* name :
         {"localize",  "setting",       "level",       "recipe",    "deco",      "facility",           "item",
          "expansion", "expansionCost", "jewel",       "dailySlot", "chara",     "visitorEvent",       "charaBook",
          "animSpeed", "costume",       "album",       "charaTalk", "systemMsg", "tutorial",           "userHelp",
          "warehouse", "nickname",      "profileIcon", "quest",     "box",       "nikakudoriStageData"}) {
        if (name == without) continue;
        // Asks whether a member has been written, not whether this is the first name, so leaving
        // out "localize" does not put a comma right after the brace.
        if (text.size() > 1) text += ',';
        text += '"' + std::string(name) + R"(":{"rows":[{"id":4,"enabled":true,"key":"k","intValue":4}]})";
    }
    return text + "}";
}

// False has two causes: the text is no document, or the tables refuse it. The null check comes
// first because the document is then moved from.
static bool Receive(const std::string& text) {
    auto document = JsonUtil::ToObject<MasterJSON>(text);
    return !document.IsNull() && MasterDataManager::SetMasterJson(std::move(*document));
}

TEST(ServersTables, ReplaceAllOrNothing) {
    ASSERT_TRUE(Receive(ServerDocument()));
    EXPECT_EQ(MasterDataManager::Level.GetMaxLevel(), 4);
    EXPECT_EQ(MasterDataManager::Tutorial.GetRows().size(), 1u);
    // The stage table is present with a row, which is enough for the document to be accepted, even
    // though that row is then dropped and the table ends up empty.
    EXPECT_EQ(MasterDataManager::NikakudoriStageData.GetCount(), 0) << "a stage without its 96 cells is dropped";

    // Leaves out the first name of the list, one near the start and the last; each time the
    // document is refused and the tables still answer.
    for (const char* missing : {"localize", "level", "nikakudoriStageData"}) {
        EXPECT_FALSE(Receive(ServerDocument(missing))) << missing;
        EXPECT_EQ(MasterDataManager::Setting.GetIntValue("k"), 4);
        EXPECT_EQ(MasterDataManager::Level.GetMaxLevel(), 4);
    }
    // The member is left out and put back by hand right after the opening brace, this time with no
    // rows. A list holding just null is no better than an empty one: both refuse the whole
    // document.
    std::string nobody = ServerDocument("warehouse");
    nobody.insert(1, R"("warehouse":{"rows":[]},)");
    EXPECT_FALSE(Receive(nobody));
    nobody.replace(nobody.find("[]"), 2, "[null]");
    EXPECT_FALSE(Receive(nobody));
}

}  // namespace Olvo::Master
