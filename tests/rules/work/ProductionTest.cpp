#include <gtest/gtest.h>

#include "base/Clock.h"
#include "base/Json.h"
#include "rules/Services.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/DecoPopupService.h"
#include "rules/decos/FarmService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/SellItemService.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/player/WarehouseService.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/AnimalProductionService.h"
#include "rules/work/BuildingFacilityService.h"
#include "rules/work/DecoBonusService.h"
#include "rules/work/FacilityService.h"
#include "rules/work/FieldService.h"
#include "rules/work/ReservedProductionService.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

namespace {

using UserData::FacilityData;
using UserData::FacilitySlotData;
using UserData::UserData1;
using UserData::UserData2;
using Numbers = std::vector<int>;

constexpr int64_t NOW = 1'700'000'000'000;
constexpr int WHEAT = 1, MILK = 2, BREAD = 3, GEM = 4, COUPON = 93001, SPADE = 91001, BOOST = 92002;
constexpr int FIELD = 10, BARN = 30, BAKERY = 40, FLOWER = 50, STATUE = 51;  // decorations; a facility is + 1, + 2

constexpr const char* TABLES = R"({
"setting":[{"key":"jewel_coin","intValue":100},{"key":"jewel_short_sec","intValue":600},
  {"key":"coin_internal_upper_limit","intValue":9999},{"key":"jewel_internal_upper_limit","intValue":999},
  {"key":"item_internal_upper_limit","intValue":999},{"key":"boost_item_upper_limit","intValue":5},
  {"key":"coupon_upper_limit","intValue":9},{"key":"train_coupon_item_id","intValue":93001},
  {"key":"special_item_coupon","intValue":3},{"key":"initial_capacity","intValue":10},
  {"key":"deco_internal_upper_limit","intValue":99},{"key":"deco_upper_limit","intValue":3},
  {"key":"deco_to_coin_divisor","intValue":7},{"key":"recipe_internal_upper_limit","intValue":99},
  {"key":"recipe_upper_limit","intValue":5},{"key":"recipe_sr_to_xp","intValue":15},
  {"key":"prod_initial_animal_slot","intValue":2},{"key":"prod_initial_reserved_slot","intValue":3},
  {"key":"deco_bonus_max_ratio","intValue":20},{"key":"deco_bonus_min_production_time_sec","intValue":60},
  {"key":"farm_expansion_item_id","intValue":91001},{"key":"warehouse_expansion_item_id","intValue":91002}],
"level":[{"id":1,"enabled":true},{"id":9,"xp":100,"enabled":true}],
"item":[{"id":1,"type":1,"sort":2,"decoId":10,"xp":1,"time":3600,"coinCost":5,"orderCoin":3,"enabled":true},
  {"id":2,"type":2,"sort":1,"decoId":30,"xp":3,"time":600,"jewel":1,"orderCoin":40,"material1Id":1,"material1Num":2,
    "enabled":true},
  {"id":3,"type":2,"sort":3,"decoId":40,"xp":4,"time":1201,"material1Id":1,"material1Num":1,"enabled":true},
  {"id":4,"type":3,"sort":4,"enabled":true},{"id":93001,"type":4,"enabled":true},{"id":91001,"type":4,"enabled":true},
  {"id":91002,"type":4,"enabled":true},{"id":92002,"type":4,"enabled":true},{"id":92003,"type":4,"enabled":true}],
"deco":[{"id":10,"facilityType":1,"unlockLv":1,"enabled":true},{"id":30,"facilityType":3,"unlockLv":1,"enabled":true},
  {"id":40,"facilityType":4,"unlockLv":1,"enabled":true},
  {"id":50,"recipeId":7,"recipeNum":1,"priceCoin":300,"boxFlag":true,"unlockLv":1,"enabled":true},
  {"id":51,"priceJewel":2,"priceCoin":50,"limited":true,"enabled":true}],
"facility":[{"id":11,"decoId":10,"unlockLv":1,"enabled":true},{"id":12,"decoId":10,"unlockLv":9,"enabled":true},
  {"id":31,"decoId":30,"unlockLv":1,"priceCoin":20,"buildTime":60,"priceSlot3":100,"priceSlot4":200,"enabled":true},
  {"id":41,"decoId":40,"unlockLv":1,"priceSlot3":4,"enabled":true}],
"recipe":[{"id":7,"rarity":3,"unlockLv":1,"enabled":true}],
"expansion":[{"id":1000000,"lv":1,"unlockChara":6},{"id":1000005,"lv":1}],
"expansionCost":[{"id":1,"count":50},{"id":2,"count":80,"item":2}],
"warehouse":[{"id":1,"capacity":0,"enabled":true},{"id":2,"capacity":5,"requiredItemNum":1,"enabled":true}],
"quest":[{"id":101,"type":101,"enabled":true},{"id":803,"type":803,"oneTime":true,"enabled":true}]
})";

// Keeps what services send, and answers when the test says so.
class Sent : public ApiHandler::INetworkHandler {
public:
    static inline std::vector<std::shared_ptr<ApiHandler::Call>> calls;
    static inline std::vector<std::pair<std::string, std::string>> actions;

    void SendQueue(std::shared_ptr<ApiHandler::Call> call) override { calls.push_back(std::move(call)); }
    void BatchUpdate(BatchUpdateType, BatchActionValue action) override {
        actions.emplace_back(action.type, action.action);
    }

    static void Answer(std::string_view reply = "{}") {
        ASSERT_FALSE(calls.empty());
        const std::shared_ptr<ApiHandler::Call> call = calls.back();
        calls.pop_back();
        std::string why;
        ASSERT_TRUE(call->ReadReply(reply, &why)) << why;
        call->Succeed();
    }

    static bool LastActionHas(const std::string& type, const std::string& part) {
        if (actions.empty() || actions.back().first != type) return false;
        return actions.back().second.find(part) != std::string::npos;
    }
};

class Farm : public testing::Test {
protected:
    void SetUp() override {
        Clock::Simulate(NOW);
        StartRules();
        LoadTables();
        ApiHandler::SetInstance(std::make_unique<Sent>());
        data = Rec<UserData1>::New();
        data->coreData = Rec<UserData::CoreData>::New();
        data->coreData->lv = 2;
        data->coreData->coin = 1000;
        data->coreData->jewelFree = 50;
        data->coreData->warehouseId = 1;
        Login();
    }

    static void LoadTables() {
        std::string text = TABLES;
        for (size_t at = 0; (at = text.find(":[{", at)) != std::string::npos; at += 10)
            text.replace(at, 2, R"(:{"rows":[)");
        for (size_t at = 0; (at = text.find("}]", at)) != std::string::npos; at += 3) text.replace(at, 2, "}]}");
        std::string why;
        const auto tables = JsonUtil::ToObject<Master::MasterJSON>(text, &why);
        ASSERT_FALSE(tables.IsNull()) << why;
        MasterDataManager::Setting.SetRows(tables->setting.rows);
        MasterDataManager::Level.SetRows(tables->level.rows);
        MasterDataManager::Item.SetRows(tables->item.rows);
        MasterDataManager::Deco.SetRows(tables->deco.rows);
        MasterDataManager::Facility.SetRows(tables->facility.rows);
        MasterDataManager::Recipe.SetRows(tables->recipe.rows);
        MasterDataManager::Expansion.SetRows(tables->expansion.rows);
        MasterDataManager::ExpansionCost.SetRows(tables->expansionCost.rows);
        MasterDataManager::Warehouse.SetRows(tables->warehouse.rows);
        MasterDataManager::Quest.SetRows(tables->quest.rows);
    }

    void Login() { UserGameDataService::SetUserData1(data); }

    Rec<FacilityData> Build(int facilityId, List<Rec<FacilitySlotData>> slots = {}) {
        auto facility = Rec<FacilityData>::New();
        facility->slots = std::move(slots);
        data->facilityList->facilities[facilityId] = facility;
        return facility;
    }

    static Rec<FacilitySlotData> Slot(int itemId = 0, int64_t start = 0, int64_t end = 0) {
        return Rec<FacilitySlotData>::New(FacilitySlotData{itemId, start, end});
    }

    static void Boost(int itemId, int64_t endTime) {
        ItemListService::AddItemWithoutCheck(itemId, 1);
        SpecialItemService::UseSpecialItem(itemId);
        Sent::Answer(R"({"specialItemStatus":{"itemId":)" + std::to_string(itemId) + R"(,"startTime":)" +
                     std::to_string(NOW) + R"(,"endTime":)" + std::to_string(endTime) + "}}");
    }

    static Numbers ItemsOf(const List<Rec<FacilitySlotData>>& slots) {
        Numbers ids;
        for (const auto& slot : slots) ids.push_back(slot->itemId);
        return ids;
    }

    Rec<UserData1> data;
};

}  // namespace

// --- Farm and buildings -----------------------------------------------------------------------

TEST_F(Farm, DecorationsComeFromTheStockFirst) {
    data->decoList->ownDecos[FLOWER] = 2;
    EXPECT_TRUE(FarmService::Add(1, 1, FLOWER, false));
    EXPECT_TRUE(Sent::LastActionHas("deco-put", R"("decoId":50)"));
    EXPECT_EQ(CoreDataService::GetCoin(), 1000);

    FarmService::Add(2, 1, FLOWER, false);
    EXPECT_TRUE(FarmService::Add(3, 1, FLOWER, true));
    EXPECT_TRUE(Sent::LastActionHas("deco-create-put", R"("x":3)"));
    EXPECT_EQ(CoreDataService::GetCoin(), 700);
    EXPECT_EQ(DecoListService::CountDeco(FLOWER), 3);
    EXPECT_FALSE(FarmService::Add(4, 1, FLOWER, false)) << "three is the limit";
    EXPECT_EQ(FarmService::CountFarmDeco(FLOWER), 3);

    Numbers removed;
    FarmService::OnDecoRemoved.Always([&](int decoId, OptionalPosition) { removed.push_back(decoId); });
    FarmService::Move(3, 1, 8, 9, false);
    FarmService::Remove(8, 9);
    FarmService::Remove(8, 9);
    EXPECT_EQ(removed, Numbers{FLOWER});
    EXPECT_EQ(FarmService::CountFarmDeco(FLOWER), 2);
    EXPECT_TRUE(FarmService::Add(5, 1, STATUE, false));
    EXPECT_EQ(CoreDataService::GetJewel(), 48) << "a price in jewels spares the coins";
    EXPECT_EQ(CoreDataService::GetCoin(), 700);
}

TEST_F(Farm, FieldsStandAtOnceAndBuildingsWhenTheServerAgrees) {
    Numbers placed;
    FacilityService::OnPlaced.Always([&](int id) { placed.push_back(id); });
    FarmService::Add(1, 1, FIELD, false);
    EXPECT_EQ(placed, Numbers{11});
    EXPECT_EQ(DecoPopupService::GetUnusedFacility(FIELD), nullptr) << "the second needs level 9";

    Rec<FacilityData> barn;
    FarmService::Add(3, 1, BARN, false, [&](const auto&, const auto& facility) { barn = facility; });
    EXPECT_FALSE(FacilityService::Contains(31));
    Sent::Answer();
    EXPECT_EQ(barn->buildEndTime, NOW + 60'000);
    EXPECT_FALSE(barn->buildCompleted);

    EXPECT_TRUE(BuildingFacilityService::Shorten(31));
    EXPECT_EQ(CoreDataService::GetJewel(), 49);
    Sent::Answer(R"({"buildStartTime":5,"buildEndTime":6})");
    EXPECT_EQ(barn->buildEndTime, 6);
    EXPECT_FALSE(BuildingFacilityService::Shorten(31)) << "it is over";
    BuildingFacilityService::ShortenByVideo(31, 6);
    EXPECT_TRUE(Sent::calls.empty());

    BuildingFacilityService::Complete(31);
    Sent::Answer();
    EXPECT_TRUE(barn->buildCompleted);
    EXPECT_EQ(ItemsOf(barn->slots), (Numbers{0, 0}));
}

TEST_F(Farm, ABuildingWithoutAFreeRowIsRefused) {
    Build(31);
    EXPECT_FALSE(FarmService::Add(3, 3, BARN, false));
    EXPECT_TRUE(FarmService::GetTileData().empty());
    EXPECT_EQ(DecoListService::CountDeco(BARN), 0);
    EXPECT_TRUE(Sent::actions.empty() && Sent::calls.empty());
}

TEST_F(Farm, ABuildingThatIsCompleteAtOnceWorks) {
    ItemListService::AddItem(WHEAT, 1);
    FarmService::Add(1, 1, BAKERY, false);  // it takes no time
    Sent::Answer();
    EXPECT_TRUE(FacilityService::GetFacility(41)->buildCompleted);
    EXPECT_TRUE(ReservedProductionService::Start(41, BREAD));

    FarmService::Add(5, 1, BARN, false);
    Sent::Answer();
    BuildingFacilityService::Shorten(31);
    Sent::Answer(R"({"buildCompleted":true})");
    EXPECT_EQ(ItemsOf(FacilityService::GetFacility(31)->slots), (Numbers{0, 0}));
}

TEST_F(Farm, AreasOpenInTurnForARisingPrice) {
    Master::Chara newcomer;
    newcomer.iconId = 6;
    int opened = 0;
    EXPECT_FALSE(FarmService::IsUnlockedChara(6));
    EXPECT_TRUE(FarmService::Expansion(1000000, &newcomer, nullptr, [&] { opened++; }));
    EXPECT_EQ(CoreDataService::GetCoin(), 950);
    Sent::Answer();
    EXPECT_EQ(opened, 1);
    EXPECT_TRUE(FarmService::IsUnlockedChara(6));
    EXPECT_EQ(data->iconList->ownIcons, List<int32_t>{6});
    EXPECT_EQ(data->farmData->expansion, List<int32_t>{1000000});
    EXPECT_EQ(FarmService::GetCurrentExpansion()->count, 80);
    EXPECT_FALSE(FarmService::Expansion(1000005, nullptr, nullptr, nullptr)) << "two spades are missing";
    EXPECT_EQ(CoreDataService::GetCoin(), 950);
}

// --- Stocks -----------------------------------------------------------------------------------

TEST_F(Farm, ItemsFitTheWarehouseOrTheirOwnCap) {
    int full = 0;
    std::vector<UiHandler::AddType> exceeded;
    WarehouseService::OnFullItem = [&] { full++; };
    UiHandler::OnExceededLimit = [&](PresentType, int, UiHandler::AddType from) { exceeded.push_back(from); };

    EXPECT_TRUE(ItemListService::AddItem(WHEAT, 7));
    EXPECT_FALSE(ItemListService::AddItem(MILK, 4));
    EXPECT_TRUE(ItemListService::AddItem(MILK, 3));
    EXPECT_EQ(full, 1);
    EXPECT_TRUE(ItemListService::AddItem(SPADE, 5));
    EXPECT_FALSE(ItemListService::AddItem(SPADE, 1, {}, true));
    EXPECT_EQ(exceeded, std::vector{UiHandler::AddType::SHOP});

    ItemListService::AddItemWithoutCheck(SPADE, 3);
    EXPECT_EQ(ItemListService::AddItemWithTrancation(SPADE, 2), 0);
    EXPECT_EQ(ItemListService::CountItem(SPADE), 8) << "nothing is taken away by receiving";
    EXPECT_EQ(ItemListService::ConvertLimitedCount(SPADE, 8), "5+");
    EXPECT_EQ(ItemListService::ConvertLimitedCount(WHEAT, 1200), "1200");

    const auto sorted = WarehouseService::GetSortedItems();
    ASSERT_EQ(sorted.size(), 2u);
    EXPECT_EQ(sorted[0].first->id, MILK);
}

TEST_F(Farm, TheWarehouseGrows) {
    EXPECT_FALSE(WarehouseService::IsReadyToExpand());
    ItemListService::AddItem(91002, 1);
    EXPECT_TRUE(WarehouseService::IsReadyToExpand());
    WarehouseService::ExpandCapacity(nullptr, nullptr);
    EXPECT_EQ(WarehouseService::GetItemCapacity(), 10);
    Sent::Answer(R"({"expandedWarehouseLevel":2})");
    EXPECT_EQ(WarehouseService::GetItemCapacity(), 15);
    EXPECT_FALSE(WarehouseService::CanExpand());
    Login();
    EXPECT_EQ(WarehouseService::GetItemCapacity(), 15);
}

TEST_F(Farm, SellingPaysCoinsOrCoupons) {
    ItemListService::AddItem(MILK, 4);
    ItemListService::AddItem(GEM, 4);
    EXPECT_TRUE(SellItemService(*MasterDataManager::Item.FindById(MILK)).SellItem(3));
    EXPECT_EQ(CoreDataService::GetCoin(), 1120);
    EXPECT_TRUE(Sent::LastActionHas("item-sell", R"("soldItems":{"2":3})"));
    for (const int count : {2, 0, -1})
        EXPECT_FALSE(SellItemService(*MasterDataManager::Item.FindById(MILK)).SellItem(count)) << "one is left";

    const SellItemService gems(*MasterDataManager::Item.FindById(GEM));
    EXPECT_FALSE(gems.SellItem(4)) << "12 coupons do not fit";
    EXPECT_EQ(ItemListService::CountItem(GEM), 4);
    EXPECT_TRUE(gems.SellItem(3));
    EXPECT_EQ(ItemListService::CountItem(COUPON), 9);
}

TEST_F(Farm, SurplusPresentsTurnIntoSomethingElse) {
    std::vector<std::pair<PresentType, int>> converted;
    auto tell = [&](PresentType type, int, int amount) { converted.push_back({type, amount}); };
    Numbers first;
    DecoListService::OnNewDecoAdded.Always([&](int decoId) { first.push_back(decoId); });

    EXPECT_EQ(DecoListService::AddUnplacedDeco(FLOWER, 2, {}, tell), 2);
    EXPECT_TRUE(converted.empty());
    EXPECT_EQ(DecoListService::AddUnplacedDeco(FLOWER, 4, {}, tell), 1);
    EXPECT_EQ(CoreDataService::GetCoin(), 1000 + 3 * (300 / 7));
    data->decoList->ownDecos[FLOWER] = 9;  // the limit was once higher
    EXPECT_EQ(DecoListService::AddUnplacedDeco(FLOWER, 1, {}, tell), 0);
    EXPECT_EQ(DecoListService::CountDeco(FLOWER), 9);
    EXPECT_EQ(first, Numbers{FLOWER});

    EXPECT_EQ(RecipeListService::AddRecipe(7, 6, {}, NOW, tell), 5);
    EXPECT_EQ(CoreDataService::GetXp(), 15);
    EXPECT_EQ(converted, (std::vector<std::pair<PresentType, int>>{
                             {PresentType::COIN, 126}, {PresentType::COIN, 42}, {PresentType::XP, 15}}));
}

TEST_F(Farm, AQuestBoxCountsAsArrivingUntilItWasShown) {
    RecipeListService::AddRecipe(7, 2, {}, NOW);
    const auto [recipes, xp] = RecipeListService::AddRecipesFromQuestBox({{7, 4}});
    EXPECT_EQ(recipes.at(0).amount, 3);
    EXPECT_EQ(xp, 15);
    EXPECT_EQ(RecipeListService::CountRecipe(7), 5);
    EXPECT_EQ(RecipeListService::CountInArrival(7), 2);
    RecipeListService::ClearPending(NOW);
    EXPECT_EQ(RecipeListService::CountInArrival(7), 5);
}

TEST_F(Farm, TheCatalogueLooksOneStepAhead) {
    data->recipeList->ownRecipes[7] = 1;
    Numbers ids;
    for (const auto& entry : DecoPopupService::GetSortedDecoList(2, true)) ids.push_back(entry.deco->id);
    EXPECT_EQ(ids, (Numbers{FIELD, BARN, BAKERY, FLOWER}));
    EXPECT_TRUE(DecoPopupService::GetSortedDecoList(2, false).empty()) << "their pictures are not there yet";
    struct {
        int level, next;
    } const cases[] = {{0, 1}, {1, 5}, {7, 10}, {10, 10}, {12, 10}};
    for (const auto& one : cases) EXPECT_EQ(DecoPopupService::GetNextLevel({1, 5, 10}, one.level), one.next);
}

TEST_F(Farm, TheCatalogueHasNewsUntilAllWasPlacedOrLookedAt) {
    EXPECT_TRUE(DecoPopupService::HasNew()) << "a field and two buildings wait";
    for (const int facilityId : {11, 31, 41}) Build(facilityId);
    EXPECT_FALSE(DecoPopupService::HasNew());
    RecipeListService::AddRecipe(7, 1, {}, NOW);
    EXPECT_TRUE(DecoPopupService::HasNew());
    DecoListService::CheckDeco(FLOWER);
    EXPECT_FALSE(DecoPopupService::HasNew());
    DecoListService::AddUnplacedDeco(STATUE, 1);
    EXPECT_TRUE(DecoPopupService::HasNew());
    FarmService::Add(1, 1, STATUE, false);
    EXPECT_FALSE(DecoPopupService::HasNew());
}

// --- Production -------------------------------------------------------------------------------

TEST_F(Farm, CropsGrowAndAreHarvested) {
    const auto field = Build(11);
    EXPECT_TRUE(FieldService::Plant(11, WHEAT));
    EXPECT_EQ(CoreDataService::GetCoin(), 995);
    EXPECT_EQ(field->cropEndTime, NOW + 3'600'000);
    EXPECT_FALSE(FieldService::Plant(11, WHEAT)) << "it is taken";

    EXPECT_TRUE(FieldService::ShortenGrowth(11));
    EXPECT_EQ(CoreDataService::GetJewel(), 44);
    EXPECT_FALSE(FieldService::ShortenGrowth(11));

    ItemListService::AddItem(MILK, 10);
    EXPECT_FALSE(FieldService::Harvest(11)) << "the warehouse is full";
    EXPECT_EQ(field->cropId, WHEAT);
    EXPECT_EQ(CoreDataService::GetXp(), 0);
    ItemListService::UseItems({{MILK, 10}});
    Boost(92001, NOW);
    EXPECT_TRUE(FieldService::Harvest(11));
    EXPECT_EQ(ItemListService::CountItem(WHEAT), 2);
    EXPECT_EQ(CoreDataService::GetXp(), 2);
    EXPECT_EQ(field->cropId, -1);
    EXPECT_EQ(field->cropEndTime, 0);
    EXPECT_TRUE(Sent::LastActionHas("plant-harvest", R"("itemId":1)"));
}

TEST_F(Farm, TheTutorialsCropWaitsForItsScript) {
    TutorialService::Init(1);
    const auto field = Build(11);
    FieldService::Plant(11, WHEAT);
    EXPECT_EQ(field->cropEndTime, NEVER);
    FieldService::StartTutorialCrop(11, 5);
    EXPECT_EQ(field->cropEndTime, NOW + 5000);
    EXPECT_TRUE(Sent::actions.empty());
}

TEST_F(Farm, HutsWorkSideBySide) {
    const auto barn = Build(31, {Slot(MILK, NOW - 2, NOW - 1), Slot(MILK, NOW, NOW + 5000), nullptr});
    barn->showcases = {0, BREAD};
    auto view = AnimalProductionService::GetData(31);
    EXPECT_EQ(view.showcaseItems, (List<int32_t>{BREAD, MILK}));
    EXPECT_EQ(ItemsOf(view.slots), (Numbers{0, MILK, 0}));

    EXPECT_FALSE(AnimalProductionService::Start(31, MILK, 0)) << "no feed";
    ItemListService::AddItem(WHEAT, 4);
    EXPECT_FALSE(AnimalProductionService::Start(31, MILK, 1)) << "at work";
    EXPECT_FALSE(AnimalProductionService::Start(31, MILK, 3)) << "no such slot";
    EXPECT_TRUE(AnimalProductionService::Start(31, MILK, 2));
    EXPECT_EQ(barn->slots[2]->endTime, NOW + 600'000);
    EXPECT_EQ(ItemListService::CountItem(WHEAT), 2);
    EXPECT_TRUE(AnimalProductionService::Shorten(31, 2));
    EXPECT_EQ(CoreDataService::GetJewel(), 49);
    EXPECT_FALSE(AnimalProductionService::Shorten(31, 0));

    EXPECT_TRUE(AnimalProductionService::AddSlot(31));
    Sent::Answer();
    EXPECT_EQ(CoreDataService::GetCoin(), 900);
    EXPECT_EQ(barn->slots.size(), 4u);
    barn->slotExpansionCount = 6;
    EXPECT_FALSE(AnimalProductionService::AddSlot(31)) << "no seventh is for sale";
}

TEST_F(Farm, OneGestureIsJudgedAtItsFirstTake) {
    const auto barn = Build(31);
    barn->showcases = {MILK, BREAD, MILK};
    Boost(BOOST, NOW + 10);
    auto collector = AnimalProductionService::CreateItemCollector(31);
    EXPECT_TRUE(collector.Complete().empty());
    EXPECT_TRUE(collector.Add(0));
    Clock::MoveDeviceClock(1000);  // the boost has ended
    EXPECT_TRUE(collector.Add(2));
    EXPECT_FALSE(collector.Add(2)) << "taken already";
    EXPECT_FALSE(collector.Add(3));
    EXPECT_EQ(ItemListService::CountItem(MILK), 4);
    EXPECT_EQ(CoreDataService::GetXp(), 12);
    EXPECT_EQ(collector.Complete(), (Numbers{2, 0}));
    EXPECT_EQ(barn->showcases, List<int32_t>{BREAD});
    EXPECT_TRUE(Sent::LastActionHas("animal-acquire", R"("count":2)"));
}

TEST_F(Farm, FactoriesWorkThroughAQueue) {
    const auto bakery = Build(41, {Slot(), Slot(BREAD, NOW + 20, NOW + 500'020), Slot(BREAD, NOW - 10, NOW + 20)});
    ItemListService::AddItem(WHEAT, 9);
    EXPECT_TRUE(ReservedProductionService::Start(41, BREAD));
    EXPECT_EQ(bakery->slots[0]->endTime, NOW + 20);
    EXPECT_EQ(bakery->slots[2]->startTime, NOW + 500'020);
    EXPECT_EQ(bakery->slots[2]->endTime, NOW + 500'020 + 1'201'000);
    EXPECT_FALSE(ReservedProductionService::Start(41, BREAD)) << "the queue is full";
    EXPECT_EQ(ItemListService::CountItem(WHEAT), 8);

    Clock::MoveDeviceClock(20);
    EXPECT_TRUE(ReservedProductionService::Shorten(41)) << "the one that has just begun";
    EXPECT_EQ(CoreDataService::GetJewel(), 49);
    EXPECT_EQ(bakery->slots[1]->startTime, NOW + 20);
    EXPECT_EQ(bakery->slots[1]->endTime, NOW + 20 + 1'201'000);

    bakery->slots.push_back(Slot(0, NOW, NEVER));
    const auto view = ReservedProductionService::GetData(41);
    EXPECT_EQ(ItemsOf(view.slots), (Numbers{BREAD, 0, 0, 0}));
    EXPECT_EQ(FacilityService::GetLastReservedFactoryCompleteTime(), view.slots[0]->endTime)
        << "empty places don't wait";
    EXPECT_EQ(view.showcaseItems.size(), 2u);
    auto collector = ReservedProductionService::CreateItemCollector(BAKERY, 41);
    EXPECT_TRUE(collector.Add(1));
    EXPECT_TRUE(collector.Add(0));
    EXPECT_EQ(collector.Complete(), (Numbers{1, 0}));
    EXPECT_TRUE(Sent::LastActionHas("factory-acquire", R"("showcaseIndexes":[1,0])"));

    EXPECT_TRUE(ReservedProductionService::AddSlot(41));
    EXPECT_EQ(CoreDataService::GetJewel(), 45);
    Sent::Answer();
    EXPECT_EQ(bakery->slots.size(), 5u);
}

TEST_F(Farm, OwnedDecorationsShortenProductions) {
    auto document = Rec<UserData2>::New();
    document->decoBonusData =
        JsonUtil::ToObject<UserData2>(R"({"decoBonusData":{"decoBonusBase":{"id":1,"startTime":0,"endTime":)" +
                                      std::to_string(NOW) +
                                      R"(},"items":[{"decoId":50,"ratio":10},{"decoId":51,"ratio":15}]}})")
            ->decoBonusData;
    data->decoList->ownDecos[FLOWER] = 1;
    UserGameDataService::SetUserData2(document);
    EXPECT_EQ(DecoBonusService::GetProductionTime(3600, NOW).seconds, 3240);
    EXPECT_EQ(DecoBonusService::GetProductionTime(30, NOW).seconds, 60) << "never below the least time";
    EXPECT_EQ(DecoBonusService::GetProductionTime(30, NOW + 1).seconds, 30) << "over";
    EXPECT_FALSE(DecoBonusService::GetProductionTime(30, NOW + 1).isDecoBonusActive);
    DecoListService::AddUnplacedDeco(STATUE, 1);
    EXPECT_EQ(DecoBonusService::GetTotalShortenRate(), 20) << "the cap";

    Boost(92003, NOW);
    const Master::Item& item = *MasterDataManager::Item.FindById(BREAD);
    const ProductionTime bread = ReservedProductionService::GetProductionTime(item, NOW);
    EXPECT_EQ(bread.seconds, 480);
    EXPECT_TRUE(bread.isDecoBonusActive && bread.isSpecialItemActive);

    for (const int odd : {INT32_MAX, INT32_MIN}) {
        for (const auto& item : document->decoBonusData->items) item->ratio = odd;
        DecoBonusService::UpdateData(document->decoBonusData);
        EXPECT_EQ(DecoBonusService::GetTotalShortenRate(), odd > 0 ? 20 : 0);
    }
}

TEST_F(Farm, QuestsCountUntilTheyAreCleared) {
    auto quest = [](int id, int itemId, int64_t lockEnd) {
        return Rec<UserData::QuestData>::New(UserData::QuestData{id, 0, 0, itemId, 4, 5, 0, lockEnd});
    };
    data->questData->quests = {quest(101, WHEAT, 0), quest(101, WHEAT, NOW + 9), quest(803, 0, NOW + 9)};
    Login();
    int cleared = 0;
    AllQuestService::OnCleared.Always([&](const std::string&) { cleared++; });
    AllQuestService::ProgressAcquireItem(WHEAT, 3, NOW);
    AllQuestService::ProgressAcquireItem(WHEAT, 3, NOW);
    EXPECT_EQ(data->questData->quests[0]->progress, 7);
    EXPECT_EQ(data->questData->quests[1]->progress, 4) << "locked";
    AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::CRAFT);
    EXPECT_EQ(cleared, 2) << "a quest that comes once counts in spite of the lock";
}

}  // namespace Olvo
