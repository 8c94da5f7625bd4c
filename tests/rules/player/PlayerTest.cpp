#include <gtest/gtest.h>

#include "../Sent.h"
#include "base/Clock.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/FarmMessages.h"
#include "rules/collections/NicknameListService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "rules/orders/BonusCampaignService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/Payments.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/SyncRecords.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

using UserData::UserData1;
using UserData::UserData2;
using Changes = std::vector<std::pair<int, int>>;

class Player : public testing::Test {
protected:
    static constexpr int64_t NOW = 1'700'000'000'000;

    void SetUp() override {
        Clock::Simulate(NOW);
        Set("jewel_internal_upper_limit", 1000);
        Set("coin_internal_upper_limit", 5000);
        Set("xp_pool_upper_limit", 300);
        Set("item_internal_upper_limit", 50);
        Set("jewel_upper_limit", 100);
        Set("jewel_coin", 10);
        Set("jewel_short_sec", 600);
        Set("nickname_to_xp", 7);
        Set("xp_boost_ratio", 5);
        MasterDataManager::Setting.SetRows(settings);
        MasterDataManager::Level.SetRows({Level(2, 10, 0), Level(3, 20, 4)});
        Master::Item flour;
        flour.id = 11;
        flour.jewel = 3;
        flour.enabled = true;
        MasterDataManager::Item.SetRows({flour});
        Master::Nickname baker;
        baker.id = 77;
        baker.lv = 3;
        MasterDataManager::Nickname.SetRows({baker});
        ApiHandler::SetInstance(std::make_unique<Sent>());
        Login(2);
    }

    void Set(const char* key, int value) {
        Master::Setting row;
        row.key = key;
        row.intValue = value;
        settings.push_back(row);
    }

    static Master::Level Level(int id, int xp, int jewel) {
        Master::Level level;
        level.id = id;
        level.xp = xp;
        level.lvupJewel = jewel;
        level.enabled = true;
        return level;
    }

    void Login(int level) {
        document = Rec<UserData1>::New();
        document->coreData = Rec<UserData::CoreData>::New();
        document->coreData->lv = level;
        document->coreData->coin = 60;
        document->coreData->jewelPaid = 3;
        document->coreData->jewelFree = 10;
        document->itemList = Rec<UserData::ItemList>::New();
        document->itemList->items = {{11, 3}};
        UserGameDataService::SetUserData1(document);
    }

    UserData::CoreData& Core() { return *document->coreData; }

    List<Master::Setting> settings;
    Rec<UserData1> document;
};

TEST_F(Player, CapsCutGainsAndTellWhatWentIn) {
    Changes coins, jewels;
    CoreDataService::OnCoinCountChanged.Always([&](int count, int diff, OptionalPosition) {
        coins.push_back({count, diff});
    });
    CoreDataService::OnJewelCountChanged.Always([&](int count, int diff, OptionalPosition) {
        jewels.push_back({count, diff});
    });

    EXPECT_EQ(CoreDataService::AddCoin(4900), 4900);
    EXPECT_EQ(CoreDataService::AddCoin(100), 40);
    EXPECT_EQ(CoreDataService::AddCoin(100), 0);
    CoreDataService::UseCoin(30);
    EXPECT_EQ(coins, (Changes{{4960, 4900}, {5000, 40}, {4970, -30}}));

    EXPECT_TRUE(CoreDataService::UseJewel(5));
    EXPECT_EQ(Core().jewelPaid, 0);
    EXPECT_EQ(Core().jewelFree, 8);
    int shopOpened = 0;
    CoreDataService::OnInsuficientJewel = [&] { shopOpened++; };
    EXPECT_FALSE(CoreDataService::UseJewel(9));
    EXPECT_EQ(shopOpened, 1);

    Master::Jewel product;
    product.jewel = 990;
    product.exJewel = 50;
    CoreDataService::PurchaseJewel(product, {});
    CoreDataService::PurchaseJewel(product, {});
    EXPECT_EQ(Core().jewelPaid, 990);
    EXPECT_EQ(Core().jewelFree, 10);
    EXPECT_EQ(jewels, (Changes{{8, -5}, {1000, 992}}));
}

TEST_F(Player, ShopRefusesWhatWouldPassACap) {
    std::vector<PresentType> told;
    UiHandler::OnExceededLimit = [&](PresentType type, int, UiHandler::AddType from) {
        told.push_back(type);
        EXPECT_EQ(from, UiHandler::AddType::JEWEL_SHOP);
    };
    EXPECT_TRUE(CoreDataService::CanPurchaseJewelCoin(87, 4940));
    EXPECT_FALSE(CoreDataService::CanPurchaseJewelCoin(88, 4941));
    EXPECT_FALSE(CoreDataService::CanPurchaseJewelCoin(87, 4941));
    EXPECT_FALSE(CoreDataService::CanPurchaseJewelCoin(INT32_MAX, 0));
    EXPECT_EQ(told, (std::vector{PresentType::JEWEL_FREE, PresentType::COIN, PresentType::JEWEL_FREE}));
}

TEST_F(Player, BoostsRaiseExperience) {
    using Type = CoreDataService::AddXPType;
    auto boost = [&](int id, int64_t end) {
        auto status = Rec<UserData::SpecialItemStatus>::New();
        status->itemId = id;
        status->endTime = end;
        document->specialItemStatusData->statusList[id] = status;
    };
    boost(92001, NOW);
    boost(92004, NOW);
    EXPECT_EQ(CoreDataService::CalcAddXp(10, NOW, Type::CROP, 0), 21);
    EXPECT_EQ(CoreDataService::CalcAddXp(10, NOW + 1, Type::CROP, 0), 10) << "both have ended";
    EXPECT_EQ(CoreDataService::CalcAddXp(1, NOW, Type::NONE, 0), 2) << "a boost gives at least 1";
    EXPECT_EQ(CoreDataService::CalcAddXp(100, NOW, Type::ANIMAL, 0), 105);
    EXPECT_EQ(CoreDataService::CalcAddXp(100, NOW, Type::BOOST_DISABLE, 0), 100);

    auto campaign = Rec<UserData::BonusCampaign>::New();
    campaign->type = 5;
    campaign->endTime = NOW + 2;
    BonusCampaignService::SetEntity(campaign);
    EXPECT_EQ(CoreDataService::CalcAddXp(15, NOW + 1, Type::ORDER, 0), 22);
    EXPECT_EQ(CoreDataService::CalcAddXp(15, NOW + 2, Type::ORDER, 0), 15) << "the end is no longer part of it";
}

TEST_F(Player, RisesALevelAndTellsTheServer) {
    int level = 0, orders = 0;
    bool called = false;
    CoreDataService::OnLevelChanged.Always([&](int newLevel) { level = newLevel; });
    CoreDataService::OnLevelUpReplied.Always(
        [&](const Net::Api::LevelUpApiResponse& reply) { orders = reply.newOrders.size(); });
    CoreDataService::LevelUp({}, nullptr);
    EXPECT_EQ(Core().lv, 2) << "it is not earned yet";
    EXPECT_EQ(CoreDataService::AddXp(25), 25);
    ASSERT_TRUE(CoreDataService::CanLevelUp());
    CoreDataService::LevelUp({}, [&] { called = true; });
    EXPECT_EQ(Core().lv, 3);
    EXPECT_EQ(Core().xp, 5);
    EXPECT_EQ(Core().jewelFree, 14);
    EXPECT_TRUE(NicknameListService::HasNickname(77));
    EXPECT_FALSE(called);
    ASSERT_EQ(Sent::calls.size(), 1u);
    EXPECT_TRUE(Sent::calls[0]->showBlocker);
    Sent::Answer(R"({"newOrders":[{"orderId":4}]})");
    EXPECT_TRUE(called);
    EXPECT_EQ(level, 3);
    EXPECT_EQ(orders, 1);

    // The highest level only fills its pool.
    EXPECT_FALSE(CoreDataService::CanLevelUp());
    EXPECT_EQ(CoreDataService::AddXp(1000), 295);
    EXPECT_FALSE(NicknameListService::AddNickname(77, {})) << "a second one";
}

TEST_F(Player, ProfileChangesWaitForTheServer) {
    MasterDataManager::Localize.SetRows({});
    LanguageManager::Init(Lang::EN);
    std::vector<bool> accepted;
    auto onExecuted = [&](bool yes) { accepted.push_back(yes); };
    CoreDataService::SetFarmName("Sunny Hill", onExecuted);
    EXPECT_EQ(Core().name, "");
    EXPECT_FALSE(Sent::calls.back()->onError(500));
    EXPECT_TRUE(Sent::calls.back()->onError(400));
    Sent::Answer("{}");
    EXPECT_EQ(Core().name, "Sunny Hill");
    EXPECT_EQ(Core().nameLang, "EN");
    EXPECT_EQ(accepted, (std::vector<bool>{false, true}));
}

TEST_F(Player, PaysWithWhatIsHeldAndTheRestInJewels) {
    int acted = 0, missingCoin = 0, price = 0;
    UiHandler::Items missing;
    std::function<bool()> agree;
    UiHandler::ConfirmToUseJewel = [&](int coin, const UiHandler::Items& items, int jewel, std::function<bool()> yes) {
        missingCoin = coin;
        missing = items;
        price = jewel;
        agree = std::move(yes);
    };
    std::vector<std::string> events;
    AttributionManager::OnSendEvent = [&](const std::string& name, const AttributionManager::Values& values) {
        events.push_back(name + "=" + values.at(0).second);
    };
    auto act = [&] { acted++; };

    EXPECT_FALSE(UiHandler::ExecuteUseItemAction({100, {{11, 5}}}, UiHandler::ItemUseType::ORDER, act));
    EXPECT_EQ(missingCoin, 40);
    EXPECT_EQ(missing, (UiHandler::Items{{11, 2}}));
    EXPECT_EQ(price, MasterDataManager::Setting.ConvertCoinToJewelCount(40) + 6);
    EXPECT_EQ(acted, 0);
    EXPECT_EQ(Core().coin, 60);
    ASSERT_TRUE(agree());
    EXPECT_EQ(acted, 1);
    EXPECT_EQ(Core().coin, 0);
    EXPECT_EQ(ItemListService::CountItem(11), 0);
    EXPECT_EQ(CoreDataService::GetJewel(), 13 - price);
    EXPECT_EQ(events, (std::vector<std::string>{"Jewel_compensate_item=" + std::to_string(price)}));

    UiHandler::ConfirmToUseJewel.Clear();
    EXPECT_TRUE(UiHandler::ExecuteUseItemAction({0, {}}, UiHandler::ItemUseType::NONE, act));
    EXPECT_FALSE(UiHandler::ExecuteUseItemAction({1, {}}, UiHandler::ItemUseType::NONE, act));
    EXPECT_EQ(acted, 2);
}

TEST_F(Player, MilestonesAreReportedAtTheirExactValues) {
    using Report = AttributionManager;
    std::string events;
    Report::OnSendEvent = [&](const std::string& name, const Report::Values&) { events += name + " "; };
    const auto built = [](int decoId) {
        for (const int count : {1, 2, 3}) Report::SendFacilityBuildCompleteEvent(decoId, count);
    };
    const struct {
        std::function<void(int)> send;
        std::vector<int> values;
        const char* events;
    } CASES[] = {
        {Report::SendLevelUpEvent, {1, 2, 3, 5, 6, 7, 10, 15, 100, 101}, "level_2 level_5 level_7 level_10 level_100 "},
        {Report::SendExpandStoragEvent,
         {100, 110, 400, 405, 510, 1000, 1100},
         "expandstorage110 expandstorage405 expandstorage510 expandstorage1000 "},
        {Report::SendGetCostumeCountEvent, {0, 1, 2, 5, 25, 25, 30}, "costume1 costume5 costume25 costume25 "},
        {built,
         {1040000, 1040070, 1030000, 1030010, 1030020},
         "bakery fruitshop cawbarn2 cawbarn2 chickenCoop2 chickenCoop2 "},
    };
    for (const auto& one : CASES) {
        events.clear();
        for (const int value : one.values) one.send(value);
        EXPECT_EQ(events, one.events);
    }
}

TEST_F(Player, JewelsFinishATimer) {
    EXPECT_EQ(Payments::ShortenCommon(NOW - 1000), 0);
    EXPECT_EQ(Payments::ShortenCommon(NOW + 600'000), NOW);
    EXPECT_EQ(CoreDataService::GetJewel(), 12);
    EXPECT_EQ(Payments::ShortenCommon(NEVER), 0) << "never is too dear";
    EXPECT_EQ(CoreDataService::GetJewel(), 12);
    EXPECT_TRUE(Payments::HasEnoughJewelToShorten(NOW));

    int acted = 0;
    auto act = [&] { acted++; };
    EXPECT_TRUE(Payments::UseJewelOrCoin(5, 100, UiHandler::ItemUseType::SHOP, act));
    EXPECT_TRUE(Payments::UseJewelOrCoin(0, 60, UiHandler::ItemUseType::SHOP, act));
    EXPECT_TRUE(Payments::UseJewelOrCoin(0, 0, UiHandler::ItemUseType::SHOP, act));
    EXPECT_FALSE(Payments::UseJewelOrCoin(8, 0, UiHandler::ItemUseType::SHOP, act));
    EXPECT_EQ(acted, 3);
    EXPECT_EQ(Core().coin, 0);
    EXPECT_EQ(CoreDataService::GetJewel(), 7);
}

TEST_F(Player, AGainNeverTakesAway) {
    CountDictinaryHelper counts(std::make_shared<Map<int32_t>>(Map<int32_t>{{1, 8}, {2, 12}, {3, 3}}), "jewel_coin");
    EXPECT_EQ(counts.UpdateIdCount(1, 5), 2);
    EXPECT_EQ(counts.UpdateIdCount(2, 1), 0);
    EXPECT_EQ(counts.Count(2), 12);
    EXPECT_EQ(counts.UpdateIdCount(3, -5), -5);
    EXPECT_EQ(counts.UpdateIdCount(1, 9, 15), 5);
    EXPECT_TRUE(counts.CanPurchase(4, 10));
    EXPECT_FALSE(counts.CanPurchase(4, 11));

    const CountDictinaryHelper odd(std::make_shared<Map<int32_t>>(Map<int32_t>{{1, -8}, {2, INT32_MAX}}), "jewel_coin");
    EXPECT_EQ(odd.Count(1), 0);
    EXPECT_FALSE(odd.CanPurchase(2, 1));

    Core().jewelFree = 1200;
    EXPECT_EQ(CoreDataService::AddPaidJewel(5), 0);
    EXPECT_EQ(CoreDataService::GetCapablePaidFreeJewelNum(5, 5), std::make_pair(0, 0));
    EXPECT_EQ(CoreDataService::GetJewel(), 1203);
}

TEST_F(Player, ASyncReloadsOnlyWhatItNames) {
    auto offers = Rec<UserData2>::New();
    offers->bonusCampaign = Rec<UserData::BonusCampaign>::New();
    offers->bonusCampaign->id = 3;
    offers->decoBonusData = Rec<UserData::DecoBonusData>::New();
    offers->decoBonusData->decoBonusBase = Rec<UserData::DecoBonusBase>::New();
    offers->decoBonusData->decoBonusBase->id = 4;
    UserGameDataService::SetUserData2(offers);

    const auto marker = [](int id) { return Rec<UserData::SyncLatestIdData>::New(UserData::SyncLatestIdData{id}); };
    auto sync = Rec<UserData::SyncData>::New();
    UserGameDataService::SetSyncData(nullptr);
    UserGameDataService::SetSyncData(sync);
    sync->bonusCampaignData = marker(3);
    UserGameDataService::SetSyncData(sync);
    EXPECT_TRUE(Sent::calls.empty());
    sync->decoBonusData = marker(5);
    UserGameDataService::SetSyncData(sync);
    ASSERT_EQ(Sent::calls.size(), 1u);
    EXPECT_STREQ(Sent::calls[0]->GetPath().Path, "api/v1/deco-bonus/show");
}

TEST_F(Player, DuringTheTutorialNothingIsSent) {
    Login(1);
    ASSERT_TRUE(TutorialService::IsProcessing());
    bool replied = true, done = false;
    ApiHandler::SendQueue(Net::Api::ItemsShowApi(), [&](const Rec<Net::Api::ItemsShowApiResponse>& reply) {
        done = true;
        replied = !reply.IsNull();
    });
    EXPECT_TRUE(done);
    EXPECT_FALSE(replied);
    ApiHandler::BatchUpdate(Net::Api::PlantHarvestAction());

    // A campaign waits for its end.
    auto shop = Rec<UserData2>::New();
    shop->bonusCampaign = Rec<UserData::BonusCampaign>::New();
    shop->bonusCampaign->type = 3;
    shop->bonusCampaign->endTime = NEVER;
    UserGameDataService::SetUserData2(shop);
    EXPECT_EQ(BonusCampaignService::GetBonusType(NOW), 0);
    TutorialService::End();
    EXPECT_EQ(BonusCampaignService::GetCurrentBonusType(), 3);
    EXPECT_TRUE(Sent::calls.empty());
    EXPECT_TRUE(Sent::actions.empty());
    ApiHandler::BatchUpdate(Net::Api::PlantHarvestAction());
    EXPECT_EQ(Sent::actions, (std::vector<std::string>{"plant-harvest"}));
}

TEST_F(Player, DocumentsAreHandedOutInOrderAndComeBackChanged) {
    static std::vector<int> order;
    Receives<UserData1> last(UserData1Place::SYNC, [](UserData1&) { order.push_back(4); });
    Receives<UserData1> first(UserData1Place::TUTORIAL, [](UserData1&) { order.push_back(1); });
    Receives<UserData1> farm(
        UserData1Place::FARM, [](UserData1& data) { order.push_back(data.farmData.IsNull() ? 0 : 2); },
        [](UserData1& data) { data.farmData->expansion = {5}; });
    Receives<UserData1> orders(UserData1Place::ORDERS, [](UserData1&) { order.push_back(3); });
    auto sparse = Rec<UserData1>::New();
    UserGameDataService::SetUserData1(sparse);
    EXPECT_EQ(order, (std::vector{1, 2, 3, 4}));

    CoreDataService::AddCoin(9);
    UserGameDataService::Collect(*sparse);
    EXPECT_EQ(sparse->coreData->coin, 9);
    EXPECT_EQ(sparse->farmData->expansion, List<int32_t>{5});

    ResetServices();
    EXPECT_EQ(CoreDataService::GetCoin(), 0);
    EXPECT_EQ(sparse->coreData->coin, 9);
}

TEST_F(Player, BoostsAndCampaignsFollowTheClock) {
    const auto boost = Rec<UserData::SpecialItemStatus>::New();
    boost->isUsed = true;
    boost->endTime = NOW + 800;
    document->specialItemStatusData->statusList[92001] = boost;
    std::vector<int> ended;
    SpecialItemService::OnEndSpecialItem.Always([&](int itemId) { ended.push_back(itemId); });
    const auto campaign = Rec<UserData::BonusCampaign>::New();
    campaign->type = 5;
    campaign->startTime = NOW + 500;
    campaign->endTime = NOW + 900;
    BonusCampaignService::SetEntity(campaign);
    EXPECT_EQ(BonusCampaignService::GetCurrentBonusType(), 0);

    TimedService::UpdateAll(NOW + 700);
    EXPECT_EQ(BonusCampaignService::GetCurrentBonusType(), 5);
    EXPECT_TRUE(ended.empty());
    TimedService::UpdateAll(NOW + 1000);
    TimedService::UpdateAll(NOW + 1100);
    EXPECT_EQ(BonusCampaignService::GetCurrentBonusType(), 0);
    EXPECT_EQ(ended, std::vector{92001});
}

TEST_F(Player, ArrivingRecipesEndWithTheLogin) {
    Set("recipe_upper_limit", 99);
    Set("recipe_internal_upper_limit", 99);
    MasterDataManager::Setting.SetRows(settings);
    Login(2);
    RecipeListService::AddRecipesFromQuestBox({{7, 3}});
    ASSERT_EQ(RecipeListService::CountRecipe(7), 3);
    Login(2);
    EXPECT_EQ(RecipeListService::CountInArrival(7), 0);
}

TEST_F(Player, RefetchedCountsAreChecked) {
    ItemListService::UpdateData({{11, -5}, {12, 4}});
    EXPECT_EQ(ItemListService::CountItem(11), 0);
    EXPECT_EQ(document->itemList->items.Get(12), 4);
}

}  // namespace Olvo
