#pragma once
// The game's tables. They are filled from the packed documents at the start, and from the server's copy at each login.

#include "base/Event.h"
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
    static LocalizeManager Localize;
    static SettingManager Setting;
    static LevelManager Level;
    static RecipeManager Recipe;
    static DecoManager Deco;
    static FacilityManager Facility;
    static ItemManager Item;
    static ExpansionManager Expansion;
    static IdDataManager<Master::ExpansionCost> ExpansionCost;
    static JewelShopManager Jewel;
    static IdDataManager<Master::Chara> Chara;
    static IdDataManager<Master::DailySlot> DailySlot;
    static EnabledSortedDataManager<Master::CharaBook> CharaBook;
    static IdEnabledDataManager<Master::VisitorEvent> VisitorEvent;
    static AnimSpeedManager AnimSpeed;
    static CostumeManager Costume;
    static AlbumManager Album;
    static GroupedDataManager<Master::CharaTalk> CharaTalk;
    static GroupedConvDataManager<Master::SystemMsg, int> SystemMsg;
    static ArrayDataManager<Master::Tutorial> Tutorial;  // only the server has it
    static GroupedDataManager<Master::UserHelp> UserHelp;
    static WarehouseManager Warehouse;
    static ArrayDataManager<Master::Nickname> Nickname;
    static IdEnabledDataManager<Master::ProfileIcon> ProfileIcon;
    static IdEnabledDataManager<Master::Quest> Quest;
    static IdDataManager<Master::Box> Box;
    static TipsManager Tips;
    static IdDataManager<Master::NikakudoriStageData> NikakudoriStageData;

    static inline Event<> OnFilled;  // all tables, from either source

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
