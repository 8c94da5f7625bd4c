// The shops' lists, prices and details, with lists that our server would never send.

#include "../Sent.h"
#include "base/Clock.h"
#include "rules/Services.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/shop/DailyShopListService.h"
#include "rules/shop/JewelShopService.h"
#include "rules/shop/LimitedPackJewelShopService.h"
#include "rules/shop/LimitedShopListService.h"
#include "rules/shop/PermanentShopService.h"
#include "rules/shop/ShopDetailsService.h"

namespace Olvo {

class ShopRulesTest : public testing::Test {
protected:
    static constexpr int64_t NOW = 1'700'000'000'000, DAY = 24 * 3600 * 1000;
    static constexpr int ITEM = int(PresentType::ITEM);
    using Daily = UserData::DailyShopItem;
    using Limited = UserData::LimitedShopItem;

    void SetUp() override {
        ApiHandler::SetInstance(std::make_unique<Sent>());
        MasterFiles::SetFolder(SOURCE_DIR "/content");
        LanguageManager::Init(Lang::EN);
        ASSERT_TRUE(MasterDataManager::LoadAllFromJson());
        StartRules();
        Clock::Simulate(NOW);
        auto farm = Rec<UserData::UserData1>::New();
        farm->coreData = core;
        core->lv = 3;
        core->coin = 100;
        core->jewelFree = 10;
        UserGameDataService::SetUserData1(farm);
        UserGameDataService::SetUserData2(offers);
    }

    static Rec<Daily> Good(int id, int slot, int itemId = KnownItems::WHEAT) {
        return Rec<Daily>::New(Daily{.id = id, .slotId = slot, .presentType = ITEM, .targetId = itemId, .amount = 1});
    }
    static Rec<Limited> Offer(int id, int64_t start, int64_t end) {
        auto offer = Rec<Limited>::New();
        offer->id = id;
        offer->presentType = int(PresentType::COIN);
        offer->amount = 1;
        offer->startTime = start;
        offer->endTime = end;
        return offer;
    }
    template <class Services>
    static std::vector<int> Ids(const Services& services) {
        std::vector<int> ids;
        for (const auto& service : services) ids.push_back(service->GetId());
        return ids;
    }
    static std::vector<int> DailyIds() { return Ids(DailyShopListService::GetDailyShopServices()); }

    Rec<UserData::CoreData> core = Rec<UserData::CoreData>::New();
    Rec<UserData::UserData2> offers = Rec<UserData::UserData2>::New();
};

TEST_F(ShopRulesTest, TheDailyListEndsAtTheFirstLockedSlotAndSkipsWhatIsUnknown) {
    auto strange = Good(8, 1), video = Good(9, 1);
    strange->presentType = 999;
    video->rewardVideo = true;  // this player may not watch any
    offers->dailyShopData->dailyShopItems = {Good(6, 6), Good(5, 5), Good(2, 2),  Good(1, 2),
                                             strange,    video,      Good(7, 77), Good(3, 1, 123)};
    EXPECT_EQ(DailyIds(), (std::vector{2, 1, 5}));
}

TEST_F(ShopRulesTest, TheDayTurnsAndTheServerIsAskedAtMostEveryHalfMinute) {
    *offers->dailyShopData = {1, NOW, {Good(1, 1)}, {Good(2, 1)}};
    EXPECT_EQ(DailyIds(), std::vector{1});
    Clock::MoveDeviceClock(1);
    EXPECT_EQ(DailyIds(), std::vector{2});
    ASSERT_EQ(Sent::calls.size(), 1u);

    Sent::Answer(Format("{\"dailyShopEndTime\":{0}}", NOW - 2 * DAY));
    EXPECT_TRUE(DailyIds().empty());
    EXPECT_EQ(DailyShopListService::GetEndTime(), 0);
    EXPECT_EQ(Sent::calls.size(), 0u);
    Clock::MoveDeviceClock(30'000);
    DailyShopListService::RequestGetIfNeeds();
    EXPECT_EQ(Sent::calls.size(), 1u);
    DailyShopListService::SetSyncData({7});
    DailyShopListService::SetSyncData({7});
    EXPECT_EQ(Sent::calls.size(), 2u) << "a new marker does not wait";
}

TEST_F(ShopRulesTest, AnOfferHasOnePrice) {
    auto both = Good(1, 1), dear = Good(2, 1);
    both->coinPrice = 50;
    both->jewelPrice = 4;
    dear->jewelPrice = 7;
    offers->dailyShopData->dailyShopItems = {both, dear};
    const auto services = DailyShopListService::GetDailyShopServices();
    EXPECT_EQ(services[0]->GetShopItem().GetPrice().In(ShopPrice::Currency::JEWEL), 4);

    int soldOut = 0;
    for (const auto& service : {services[0], services[0], services[1]}) service->Buy({}, NOW, [&] { soldOut++; });
    EXPECT_EQ(std::tuple(core->coin, core->jewelFree), std::tuple(100, 6));
    EXPECT_EQ(soldOut, 1) << "neither twice, nor unpaid";
    EXPECT_EQ(Sent::calls.size(), 1u);
}

TEST_F(ShopRulesTest, LimitedOffersComeAndGo) {
    UserData::LimitedShopList& list = *offers->limitedShopData;
    list.limitedShopList = {Offer(1, 5, NOW + 1), Offer(2, 5, NOW), Offer(3, 9, NOW + 1), Offer(4, 5, NOW + 1)};
    list.nextShopStartTime = NOW + 10;
    EXPECT_EQ(Ids(LimitedShopListService::GetLimitedShopServices()), (std::vector{3, 1, 4}));

    for (int i = 0; i < 2; i++) LimitedShopListService::newShopHandler.CheckIfNotSeen();
    EXPECT_TRUE(LimitedShopListService::HasNewArrival());
    LimitedShopListService::newLootboxHandler.CheckIfNotSeen();
    EXPECT_FALSE(LimitedShopListService::HasNewArrival());
    ASSERT_EQ(Sent::calls.size(), 2u);
    Sent::Answer();
    Sent::Answer();

    Clock::MoveDeviceClock(10);
    LimitedShopListService::Update(Clock::DeviceNow());
    EXPECT_TRUE(LimitedShopListService::HasNewArrival());
    LimitedShopListService::RequestGetIfNeeds();
    list.limitedShopList = {Offer(5, 0, NOW + DAY)};
    Sent::Answer();
    EXPECT_EQ(Ids(LimitedShopListService::GetLimitedShopServices()), std::vector{5}) << "a reply without a list";
    list.nextShopStartTime = NOW;
    LimitedShopListService::RequestGetIfNeeds();
    EXPECT_EQ(Sent::calls.size(), 0u);
}

// The open shop notices the new week by itself, and a sync tells of it.
TEST_F(ShopRulesTest, ANewWeeksListsAreFetchedOnce) {
    offers->limitedShopData->nextShopStartTime = offers->iapLimitedShopData->nextShopStartTime = NOW;
    int told = 0;
    const auto tell = [&told](const auto&) { told++; };
    LimitedShopListService::RequestGetIfNeeds();
    LimitedShopListService::SetSyncData({7});
    EXPECT_TRUE(LimitedPackJewelShopService::RequestGetIfNeeds(tell));
    LimitedPackJewelShopService::SetSyncData({7}, tell);
    ASSERT_EQ(Sent::calls.size(), 2u);
    Sent::Answer();
    Sent::Answer();
    EXPECT_EQ(told, 2);

    LimitedShopListService::SetSyncData({8});
    LimitedPackJewelShopService::SetSyncData({8}, tell);
    EXPECT_EQ(Sent::calls.size(), 2u);
    UserGameDataService::SetUserData2(offers);  // their replies have gone astray
    LimitedShopListService::SetSyncData({9});
    LimitedPackJewelShopService::SetSyncData({9}, tell);
    EXPECT_EQ(Sent::calls.size(), 4u);
}

TEST_F(ShopRulesTest, ChancesAreToldAsTheyAreDrawn) {
    const Master::Box& royal = *MasterDataManager::Box.FindById(5);
    EXPECT_EQ(ShopDetailsService::GetBoxShares(royal, 30), (std::map<int, int>{{1, 500}, {2, 350}, {3, 135}, {4, 15}}));
    EXPECT_EQ(ShopDetailsService::GetBoxShares(royal, 1), (std::map<int, int>{{1, 1000}}));
    core->lv = 30;
    EXPECT_NE(ShopDetailsService::GetBoxDetailText(5).find("Rare: 35%\nSuper rare: 13.5%\n"), std::string::npos);

    const auto content = [](int id, int ratio) {
        return Rec<UserData::LootBoxItem>::New(UserData::LootBoxItem{0, id, 1, ratio});
    };
    EXPECT_NE(ShopDetailsService::GetRecipeLootboxText({content(4001, 1), content(4002, 3)}).find(" x1 : 75.0%"),
              std::string::npos);
    EXPECT_NE(
        ShopDetailsService::GetCostumeLootboxText({content(101, 9), content(201, 1), content(201, 1)}).find(": 50.0%"),
        std::string::npos);
}

TEST_F(ShopRulesTest, TheJewelShopListsWhatTheStoreSellsAndMindsTheCaps) {
    struct Store : IIAPWrapper {
        void Init(ProcessPurchase) override { starts++; }
        std::optional<std::string> GetLocalizedPriceString(const std::string& id) const override {
            return id == "olvo.jewel.030" ? std::nullopt : std::optional<std::string>("1");
        }
        bool IsPending(const std::string&) const override { return false; }
        void InitiatePurchase(const std::string&, Rec<UserData::IAPLimitedShopData>, OptionalPosition,
                              std::function<void()>) override {}
        int starts = 0;
    } store;
    auto pack = Rec<UserData::IAPLimitedShopData>::New();
    pack->productId = "olvo.limited.picnic";
    pack->endTime = NOW + 1;
    for (PresentType type : {PresentType::JEWEL_PAID, PresentType::JEWEL_FREE})
        pack->items.push_back(Rec<UserData::IAPLimitedShopItem>::New(UserData::IAPLimitedShopItem{int(type), 0, 50}));
    offers->iapLimitedShopData->iapLimitedShopList = {pack};
    offers->iapPermanentPackData->purchasedProductIds = {"olvo.pack.builder"};
    UserGameDataService::SetUserData2(offers);
    JewelShopService::Init(false, &store);
    JewelShopService::SetSyncData(true);
    JewelShopService::SetSyncData(true);
    EXPECT_EQ(store.starts, 1);

    JewelShopService::Rows rows;
    JewelShopService::RequestGetSortedAllShops([&](const auto& list) { rows = list; });
    std::vector<int> ids;
    for (const auto& row : rows) ids.push_back(row.jewel->id);
    ASSERT_EQ(ids, (std::vector{6, 8, 9, 1, 3, 4, 5}));

    UiHandler::OnExceededLimit = [](auto...) {};
    core->jewelFree = MasterDataManager::Setting.GetIntValue("jewel_upper_limit") - 100;
    EXPECT_TRUE(JewelShopService::InitiatePurchaseJewel(rows[2], {}, nullptr));
    core->jewelFree++;
    EXPECT_FALSE(JewelShopService::InitiatePurchaseJewel(rows[2], {}, nullptr));
}

}  // namespace Olvo
