/*
 * Defines the tables and fills them from one of two sources. For the packed documents, Fill loads,
 * parses and hands over one table after another, and stops at the first failure. For the server's
 * copy, SetMasterJson checks the whole document first and then moves all its rows in. Both raise
 * OnFilled once at the end, so that listeners see a complete set. ReloadLocalize renews the texts
 * alone and raises nothing.
 */
#include "rules/master/MasterDataManager.h"

#include <algorithm>
#include <cctype>

#include "base/Json.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterFiles.h"

namespace Olvo::Master {

// Not inline: every source that sees the header would compile all the tables again, a fifth of the whole build.
LocalizeManager MasterDataManager::Localize;
SettingManager MasterDataManager::Setting;
LevelManager MasterDataManager::Level;
RecipeManager MasterDataManager::Recipe;
DecoManager MasterDataManager::Deco;
FacilityManager MasterDataManager::Facility;
ItemManager MasterDataManager::Item;
ExpansionManager MasterDataManager::Expansion;
// The name given here, like the one a manager class passes to its base, is also the source of the
// document's file name, so it must match the packed file.
IdDataManager<Master::ExpansionCost> MasterDataManager::ExpansionCost{"ExpansionCost"};
JewelShopManager MasterDataManager::Jewel;
IdDataManager<Master::Chara> MasterDataManager::Chara{"Chara"};
IdDataManager<Master::DailySlot> MasterDataManager::DailySlot{"DailySlot"};
EnabledSortedDataManager<Master::CharaBook> MasterDataManager::CharaBook{"CharaBook", &Master::CharaBook::sortOrder};
IdEnabledDataManager<Master::VisitorEvent> MasterDataManager::VisitorEvent{"VisitorEvent"};
AnimSpeedManager MasterDataManager::AnimSpeed;
CostumeManager MasterDataManager::Costume;
AlbumManager MasterDataManager::Album;
GroupedDataManager<Master::CharaTalk> MasterDataManager::CharaTalk{
    "CharaTalk", [](const Master::CharaTalk& row) { return row.enabled; }};
GroupedConvDataManager<Master::SystemMsg, int> MasterDataManager::SystemMsg{
    "SystemMsg", [](const Master::SystemMsg& row) { return int(row.id); }};
ArrayDataManager<Master::Tutorial> MasterDataManager::Tutorial{"Tutorial"};
GroupedDataManager<Master::UserHelp> MasterDataManager::UserHelp{"UserHelp"};
WarehouseManager MasterDataManager::Warehouse;
ArrayDataManager<Master::Nickname> MasterDataManager::Nickname{"Nickname"};
IdEnabledDataManager<Master::ProfileIcon> MasterDataManager::ProfileIcon{"ProfileIcon"};
IdEnabledDataManager<Master::Quest> MasterDataManager::Quest{"Quest"};
IdDataManager<Master::Box> MasterDataManager::Box{"Box"};
TipsManager MasterDataManager::Tips;
IdDataManager<Master::NikakudoriStageData> MasterDataManager::NikakudoriStageData{
    "NikakudoriStageData", [](const Master::NikakudoriStageData& row) { return row.HasBoard(); }};

std::string MasterDataManager::GetMasterJsonName(std::string_view recordName) {
    std::string name;
    for (size_t i = 0; i < recordName.size(); i++) {
        // The character functions are undefined for negative values, hence unsigned char.
        const unsigned char c = recordName[i];
        // An underscore goes only between a lower-case letter and a capital: "CharaBook" becomes
        // "chara_book", while a run of capitals stays together, as "ABTest" becomes "abtest".
        if (i > 0 && std::isupper(c) && std::islower((unsigned char)recordName[i - 1])) name += '_';
        name += char(std::tolower(c));
    }
    return name;
}

// Fills one manager from its packed document. The type can be replaced by one that reads fewer
// fields into the same rows, as the texts do.
template <class Manager, class Row = typename Manager::Row>
static bool Fill(Manager& manager, const Json::Type& type = Json::TypeOf<MasterRows<Row>>()) {
    const std::string name = MasterDataManager::GetMasterJsonName(manager.GetName());
    const std::optional<std::string> text = MasterFiles::Load(name);
    MasterRows<Row> document;
    // Stands when Load finds nothing, because Json::Read is then not run and cannot give a reason.
    std::string why = "there is no such document";
    // The order matters: the text is checked before it is dereferenced, and the rows are looked at
    // only after a successful read. An empty list passes, a null one does not.
    if (!text || !Json::Read(*text, &document, type, &why) || document.rows.IsNull()) {
        Log::Error("Master data ", name, ": ", why);
        return false;
    }
    // Logged before the move, after which the size can no longer be relied on.
    Log::Plain("Load master data from json: ", name, ", rows count: ", document.rows.size());
    manager.SetRows(std::move(document.rows));
    return true;
}

template <class... Managers>
static bool FillAll(Managers&... managers) {
    // The fold runs from left to right and stops at the first false; tables filled until then keep
    // their new rows.
    return (Fill(managers) && ...);
}

bool MasterDataManager::ReloadLocalize() {
    const LangData* lang = LanguageManager::GetCurrentLang();
    // Reads only the key and the current language's column, so another language needs another
    // load.
    return Fill(Localize, LocalizeRowsIn(lang ? lang->lang : Lang::JA));
}

// Tutorial is left out, as it has no packed document. On failure OnFilled is not raised, though
// some tables may already be filled.
bool MasterDataManager::LoadAllFromJson() {
    const bool isFilled =
        ReloadLocalize() &&
        FillAll(Setting, Level, Recipe, Deco, Facility, Item, Expansion, ExpansionCost, Jewel, DailySlot, Chara,
                CharaBook, VisitorEvent, AnimSpeed, Costume, Album, CharaTalk, SystemMsg, UserHelp, Nickname,
                ProfileIcon, Warehouse, Quest, Box, NikakudoriStageData, Tips);
    if (isFilled) OnFilled.Raise();
    return isFilled;
}

// Pairs each manager with its rows in the server's document, so that the check and the swap in
// SetMasterJson cover the same tables. A table added to MasterJSON needs a line here, or it is
// neither checked nor taken over. Tips is absent because MasterJSON has no such member, so its
// packed rows stay.
template <class Visit>
void MasterDataManager::EachTable(MasterJSON& from, Visit visit) {
    visit(Localize, from.localize.rows);
    visit(Setting, from.setting.rows);
    visit(Level, from.level.rows);
    visit(Recipe, from.recipe.rows);
    visit(Deco, from.deco.rows);
    visit(Facility, from.facility.rows);
    visit(Item, from.item.rows);
    visit(Expansion, from.expansion.rows);
    visit(ExpansionCost, from.expansionCost.rows);
    visit(Jewel, from.jewel.rows);
    visit(DailySlot, from.dailySlot.rows);
    visit(Chara, from.chara.rows);
    visit(CharaBook, from.charaBook.rows);
    visit(VisitorEvent, from.visitorEvent.rows);
    visit(AnimSpeed, from.animSpeed.rows);
    visit(Costume, from.costume.rows);
    visit(Album, from.album.rows);
    visit(CharaTalk, from.charaTalk.rows);
    visit(SystemMsg, from.systemMsg.rows);
    visit(Tutorial, from.tutorial.rows);
    visit(UserHelp, from.userHelp.rows);
    visit(Warehouse, from.warehouse.rows);
    visit(Nickname, from.nickname.rows);
    visit(ProfileIcon, from.profileIcon.rows);
    visit(Quest, from.quest.rows);
    visit(Box, from.box.rows);
    visit(NikakudoriStageData, from.nikakudoriStageData.rows);
}

// False for an empty list too.
template <class T>
static bool HasEnabled(const List<T>& rows) {
    return std::any_of(rows.begin(), rows.end(), [](const T& row) { return row.enabled; });
}

bool MasterDataManager::SetMasterJson(MasterJSON&& from) {
    std::string missing;
    // The first pass only reads, and it goes through all tables so that the warning names every
    // one that is missing.
    EachTable(from, [&missing](auto& manager, const auto& rows) {
        if (rows.IsNull()) missing.append(" ").append(manager.GetName());
    });
    // For these two a present list is not enough: at least one row must be enabled.
    if (!HasEnabled(from.level.rows)) missing += " levels";
    if (!HasEnabled(from.warehouse.rows)) missing += " warehouses";
    if (!missing.empty()) {
        Log::Warning("The server's master data lack", missing);
        return false;
    }
    // Nothing has been moved until here, which is what leaves the old tables whole when the
    // document is refused.
    EachTable(from, [](auto& manager, auto& rows) { manager.SetRows(std::move(rows)); });
    // Raised after the last table, so that no listener sees new rows next to old ones.
    OnFilled.Raise();
    return true;
}

}  // namespace Olvo::Master
