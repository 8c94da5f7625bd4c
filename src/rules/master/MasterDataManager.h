#pragma once
// The game's tables. They are filled from the packed documents at the start, and from the server's copy at each login.

#include "rules/master/AlbumManager.h"
#include "rules/master/AnimSpeedManager.h"
#include "rules/master/CostumeManager.h"
#include "rules/master/DecoManager.h"
#include "rules/master/ExpansionManager.h"
#include "rules/master/FacilityManager.h"
#include "rules/master/ItemManager.h"
#include "rules/master/JewelShopManager.h"
#include "rules/master/LevelManager.h"
#include "rules/master/LocalizeManager.h"
#include "rules/master/RecipeManager.h"
#include "rules/master/SettingManager.h"
#include "rules/master/TableManagers.h"
#include "rules/master/TipsManager.h"
#include "rules/master/WarehouseManager.h"

namespace Olvo::Master {

class MasterDataManager {
public:
    static inline LocalizeManager Localize;
    static inline SettingManager Setting;
    static inline LevelManager Level;
    static inline RecipeManager Recipe;
    static inline DecoManager Deco;
    static inline FacilityManager Facility;
    static inline ItemManager Item;
    static inline ExpansionManager Expansion;
    static inline IdDataManager<Master::ExpansionCost> ExpansionCost{"ExpansionCost"};
    static inline JewelShopManager Jewel;
    static inline IdDataManager<Master::Chara> Chara{"Chara"};
    static inline IdDataManager<Master::DailySlot> DailySlot{"DailySlot"};
    static inline EnabledSortedDataManager<Master::CharaBook> CharaBook{"CharaBook", &Master::CharaBook::sortOrder};
    static inline IdEnabledDataManager<Master::VisitorEvent> VisitorEvent{"VisitorEvent"};
    static inline AnimSpeedManager AnimSpeed;
    static inline CostumeManager Costume;
    static inline AlbumManager Album;
    static inline GroupedDataManager<Master::CharaTalk> CharaTalk{
        "CharaTalk", [](const Master::CharaTalk& row) { return row.enabled; }};
    static inline GroupedConvDataManager<Master::SystemMsg, int> SystemMsg{
        "SystemMsg", [](const Master::SystemMsg& row) { return int(row.id); }};
    static inline ArrayDataManager<Master::Tutorial> Tutorial{"Tutorial"};  // only the server has it
    static inline GroupedDataManager<Master::UserHelp> UserHelp{"UserHelp"};
    static inline WarehouseManager Warehouse;
    static inline ArrayDataManager<Master::Nickname> Nickname{"Nickname"};
    static inline IdEnabledDataManager<Master::ProfileIcon> ProfileIcon{"ProfileIcon"};
    static inline IdEnabledDataManager<Master::Quest> Quest{"Quest"};
    static inline IdDataManager<Master::Box> Box{"Box"};
    static inline TipsManager Tips;
    static inline IdDataManager<Master::NikakudoriStageData> NikakudoriStageData{
        "NikakudoriStageData", [](const Master::NikakudoriStageData& row) { return row.HasBoard(); }};

    // False when a packed document is missing or damaged: a bug of the build.
    static bool LoadAllFromJson();

    // The texts alone, in the language that is current now.
    static bool ReloadLocalize();

    // Swaps all tables for the server's. False, and nothing has changed, when its document is not complete.
    static bool SetMasterJson(MasterJSON&& document);

    // "NikakudoriStageData" is the document "nikakudori_stage_data".
    static std::string GetMasterJsonName(std::string_view recordName);

private:
    template <class Visit>
    static void EachTable(MasterJSON& from, Visit visit);
};

}  // namespace Olvo::Master

namespace Olvo {
using Master::MasterDataManager;
}
