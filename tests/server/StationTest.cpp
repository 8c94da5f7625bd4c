// The station with the game's own services, against a server that plays along and has to agree.

#include "GameClient.h"
#include "rules/api/AccountMessages.h"
#include "rules/api/SocialMessages.h"
#include "rules/api/StationMessages.h"
#include "rules/boxes/InboxService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/login/SyncService.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/orders/AllQuestService.h"
#include "rules/orders/QuestService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/PresentDataService.h"
#include "rules/player/RewardVideosService.h"
#include "rules/player/UiHandler.h"
#include "rules/station/SocialStationService.h"
#include "rules/station/SocialTrainItemService.h"
#include "rules/station/SocialTrainService.h"
#include "rules/station/StationService.h"
#include "rules/station/TrainItemService.h"
#include "rules/station/TrainService.h"
#include "server/Store.h"

namespace Olvo {

class StationTest : public GameClientTest {
protected:
    static constexpr int ASKING_NEIGHBOUR = 100000003;

    StationTest() : GameClientTest({"--start", "station"}) {}

    void SetUp() override {
        ApiConstants::NETWORK_TRACE_LOG = false;
        NetworkManagerHandler::Init({[this](const ApiResponseError&) { refusals++; }, nullptr});
        UiHandler::ConfirmToUseJewel = [](int, const UiHandler::Items&, int, std::function<bool()> pay) { pay(); };
        ComeBack();
    }
    void TearDown() override { EXPECT_EQ(refusals, 0); }

    static void Wait(int seconds) {
        Settle();
        Clock::MoveDeviceClock(seconds * 1000);
        StationService::Update(Clock::DeviceNow());
    }

    static void OpenStation() {
        StationService::Repair(nullptr);
        Wait(StationService::RepairTime());
        StationService::Complete(nullptr);
        Settle();
    }
    static TrainService& Train(int index = 0) { return *StationService::GetTrainService(index); }
    static TrainItemService& Slot(int index) { return *Train().GetOwnItemService(index); }
    static void LoadTheRest() {
        for (int i = 0; i < 6; i++)
            if (Slot(i).IsOpen()) Slot(i).LoadItems({}, nullptr);
        Settle();
    }
    static void LetNeighbourLoad(int index) {
        Slot(index).RequestHelp();
        Wait(200);
    }

    void StandShortOfALevel(int userId) {
        server.Stop();
        {
            Server::Store store(server.folder / "accounts.db");
            UserData::CoreData& core = *store.Load(userId)->farm->coreData;
            core.xp = MasterDataManager::Level.FindById(core.lv + 1)->xp - 1;
            store.SaveLoaded(0);
        }
        server.Start();
    }

    template <class Request>
    bool IsRefused(Request request) {
        const bool refused = !Send(std::move(request))->responseObject;
        refusals = 0;
        return refused;
    }

    int refusals = 0;
};

TEST_F(StationTest, FromTheRuinToThreeTrains) {
    std::vector<int> counts;
    const Subscription counting =
        StationService::OnTrainUnlocked.Subscribe([&](int count) { counts.push_back(count); });
    const int coins = CoreDataService::GetCoin(), jewels = CoreDataService::GetJewel();
    ASSERT_EQ(StationService::GetStatus(), StationStatus::LOCKED);
    StationService::Repair(nullptr);
    Wait(10);
    EXPECT_EQ(StationService::GetStatus(), StationStatus::REPAIRING);
    ASSERT_TRUE(StationService::ShortenRepair());
    EXPECT_FALSE(StationService::ShortenRepair());
    StationService::Complete(nullptr);
    EXPECT_EQ(StationService::GetStatus(), StationStatus::REPAIRED);
    Settle();
    EXPECT_EQ(StationService::GetStatus(), StationStatus::COMPLETED);
    Train(1).Unlock();
    Train(2).Unlock();
    ExpectServerAgrees();
    EXPECT_EQ(counts, std::vector<int>({1, 2, 3}));
    EXPECT_EQ(Train(2).GetStatus(), TrainStatus::WAITING_FOR_LOADING);
    EXPECT_EQ(coins - CoreDataService::GetCoin(), 300 + 3000 + 10000);
    EXPECT_LT(CoreDataService::GetJewel(), jewels);
}

TEST_F(StationTest, ATrainIsFilledInFourWaysLeavesAndComesHome) {
    OpenStation();
    const int xp = CoreDataService::GetXp(), worth = Slot(0).Xp();
    const Master::Item& goods = *MasterDataManager::Item.FindById(Slot(0).ItemId());
    EXPECT_EQ(worth, Slot(0).ItemCount() * (goods.orderXp + goods.orderCoin));
    ASSERT_TRUE(Slot(0).LoadByCoupon({}));
    EXPECT_EQ(CoreDataService::GetXp(), xp + worth);
    Slot(1).LoadByAdVideo(Clock::DeviceNow(), {}, nullptr);
    Settle();

    LetNeighbourLoad(2);
    EXPECT_FALSE(Train().CanHelpRequest());
    SyncService::Update(Clock::DeviceNow());
    Settle();
    ASSERT_EQ(Slot(2).GetStatus(), TrainItemStatus::HELPED);
    EXPECT_TRUE(StationService::IsAnyArrivedOrHelped());
    LoadTheRest();
    EXPECT_EQ(Train().GetStatus(), TrainStatus::WAITING_FOR_LOADING);  // until the helper is thanked
    Slot(2).SendHelpReward();
    ExpectServerAgrees();
    ASSERT_EQ(Train().GetStatus(), TrainStatus::WAITING_FOR_ARRIVAL);
    EXPECT_EQ(StationService::GetTrailArrivalTimeList(), std::vector<int64_t>({Train().ArrivalTime()}));

    ASSERT_TRUE(Train().ShortenArrival());
    Wait(1);
    EXPECT_EQ(Train().GetStatus(), TrainStatus::ARRIVING);
    EXPECT_FALSE(Train().ShortenArrival());
    Wait(7);
    ASSERT_EQ(Train().GetStatus(), TrainStatus::REWARD_ARRIVED);
    Train().ReceiveRewards({});
    ExpectServerAgrees();
    EXPECT_EQ(Slot(2).GetStatus(), TrainItemStatus::WAITING);
    EXPECT_TRUE(Train().CanHelpRequest());
}

TEST_F(StationTest, ATrainThatWasDueAtTheLoginWaitsForThePlayer) {
    OpenStation();
    LoadTheRest();
    Clock::MoveDeviceClock(3600 * 1000);
    ComeBack();
    Wait(60);
    EXPECT_EQ(Train().GetStatus(), TrainStatus::PENDING);
    EXPECT_FALSE(Train().ShortenArrival());
    StationService::ArrivePendingTrains();
    Wait(0);
    EXPECT_EQ(Train().GetStatus(), TrainStatus::ARRIVING);
    Wait(7);
    Train().ReceiveRewards({});
    ExpectServerAgrees();
    EXPECT_EQ(Train().GetStatus(), TrainStatus::WAITING_FOR_LOADING);
}

// Pieces beyond the limit turn into experience, and only the others count for a quest.
TEST_F(StationTest, BothSidesTakeTheSameOutOfABox) {
    constexpr int LARGEST_BOX = 5, COLLECT_RECIPES = 2008;
    OpenStation();
    LoadTheRest();
    server.Stop();
    {
        Server::Store store(server.folder / "accounts.db");
        UserData::UserData1& farm = *store.Load(LocalSaveDataService::GetUserId())->farm;
        *farm.stationData->trains[0]->rewardItem = {int(PresentType::BOX), LARGEST_BOX, 1};
        for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues())
            farm.recipeList->ownRecipes[recipe->id] = RecipeListService::GetUpperLimit() - 1;
        *farm.questData->quests.back() = {COLLECT_RECIPES, 2, 9, 0, 0, 99};
        store.SaveLoaded(0);
    }
    server.Start();
    Clock::MoveDeviceClock(3600 * 1000);
    ComeBack();
    UiHandler::ReceiveBox = [](int, const List<Rec<RecipeCount>>& pieces, int64_t at, std::function<void()>) {
        RecipeListService::ReceiveBoxUnseen(RecipeListService::ToCounts(pieces), at);
    };
    StationService::ArrivePendingTrains();
    Wait(0);
    Wait(7);
    const int xp = CoreDataService::GetXp();
    Train().ReceiveRewards({});
    ExpectServerAgrees();
    EXPECT_GT(CoreDataService::GetXp(), xp);
    const auto there = Send(Net::Api::ShowUserData1Api())->responseObject->userData1;
    for (const auto& [id, count] : there->recipeList->ownRecipes) EXPECT_EQ(RecipeListService::CountRecipe(id), count);
    for (const auto& slot : AllQuestService::GetCurrentServices())
        for (const auto& quest : there->questData->quests)
            EXPECT_TRUE(quest->id != slot->GetMaster()->id || quest->progress == slot->GetProgress()) << quest->id;
}

TEST_F(StationTest, WhatWasPaidForASlotThatANeighbourHadLoadedComesBack) {
    OpenStation();
    LetNeighbourLoad(0);
    Send(Net::Api::SyncApi());  // the neighbour comes, and the service does not hear of it
    const int xp = CoreDataService::GetXp();
    RewardVideosService::SetWatchTime(AdUtil::Type::TRAIN_LOAD, Clock::DeviceNow());
    Slot(0).LoadByAdVideo(Clock::DeviceNow(), {}, nullptr);
    ExpectServerAgrees();
    EXPECT_EQ(Slot(0).GetStatus(), TrainItemStatus::HELPED);
    EXPECT_EQ(CoreDataService::GetXp(), xp);
    EXPECT_TRUE(RewardVideosService::CanWatchVideo(AdUtil::Type::TRAIN_LOAD, Clock::DeviceNow()));
}

TEST_F(StationTest, NoCouponIsUsedThatIsNotHeld) {
    OpenStation();
    for (int i = 0; i < 4; i++) EXPECT_EQ(Slot(i).LoadByCoupon({}), i < 3);
    ExpectServerAgrees();
    EXPECT_EQ(ItemListService::CountItem(KnownItems::TRAIN_COUPON), 0);
    EXPECT_TRUE(Slot(3).IsOpen());
}

TEST_F(StationTest, HelpingANeighbour) {
    OpenStation();
    std::vector<bool> wanted;
    const Subscription hearing =
        SocialStationService::OnHelpRequestChanged.Subscribe([&](int, bool waiting) { wanted.push_back(waiting); });
    const auto visit = [&] {
        return Send(Net::Api::SocialFarmShowApi(ASKING_NEIGHBOUR))->responseObject->farmData->stationData;
    };
    const auto slot = [](int index) {
        return std::static_pointer_cast<SocialTrainItemService>(
            SocialStationService::GetTrainService(0)->GetTrainItemService(index));
    };
    const auto stale = visit();
    SocialStationService::SetData(ASKING_NEIGHBOUR, visit());
    EXPECT_EQ(SocialStationService::GetXpBonus(), 5 + CoreDataService::GetLevel());
    slot(1)->LoadItems({}, nullptr);
    EXPECT_EQ(wanted, std::vector<bool>({true}));
    slot(4)->LoadByCoupon({});
    EXPECT_EQ(wanted, std::vector<bool>({true, false}));
    ExpectServerAgrees();
    EXPECT_TRUE(slot(4)->HelpedMySelf());

    SocialStationService::SetData(ASKING_NEIGHBOUR, stale);
    slot(1)->LoadByCoupon({});
    ExpectServerAgrees();
    EXPECT_EQ(slot(1)->GetStatus(), TrainItemStatus::SELF_LOADED);
    EXPECT_FALSE(slot(1)->HelpedMySelf());
    EXPECT_EQ(ItemListService::CountItem(KnownItems::TRAIN_COUPON), 2);
}

TEST_F(StationTest, AFriendIsHelpedAsTheVisitShowedTheStationAndThanksTheHelper) {
    const auto playOn = [&](const char* device) {
        StartClient(device);
        LogIn();
    };
    OpenStation();
    const int helper = LocalSaveDataService::GetUserId();
    playOn("friend");
    const int friendId = LocalSaveDataService::GetUserId();
    OpenStation();
    Train(1).Unlock();
    Settle();
    for (int train : {0, 1}) Train(train).GetOwnItemService(0)->RequestHelp();
    Settle();
    StandShortOfALevel(helper);

    playOn("save");
    const std::string seen =
        JsonUtil::ToJson(*Send(Net::Api::SocialFarmShowApi(friendId))->responseObject->farmData->stationData);
    const auto look = [&] {
        SocialStationService::SetData(friendId, JsonUtil::ToObject<UserData::StationData>(seen));
        return SocialStationService::GetTrainService(0)->GetTrainItemService(0);
    };
    const auto slot = look();
    slot->LoadItems({}, nullptr);
    ASSERT_TRUE(CoreDataService::CanLevelUp());
    CoreDataService::LevelUp({}, [] {});
    SocialStationService::GetTrainService(1)->GetTrainItemService(0)->LoadItems({}, nullptr);
    ExpectServerAgrees();
    EXPECT_EQ(slot->GetStatus(), TrainItemStatus::HELPED);

    playOn("friend");
    ASSERT_EQ(Slot(0).GetStatus(), TrainItemStatus::HELPED);
    Slot(0).SendHelpReward();
    LoadTheRest();
    ASSERT_TRUE(Train().ShortenArrival());
    Wait(8);
    Train().ReceiveRewards({});
    Settle();
    ASSERT_NE(Slot(0).ItemId(), slot->ItemId());
    Slot(0).RequestHelp();
    Settle();

    playOn("save");
    look()->LoadItems({}, nullptr);
    ExpectServerAgrees();  // the train of the visit has left: nothing is taken
    const int coins = CoreDataService::GetCoin();
    InboxService::Receive(InboxService::CreateGetInboxItemDetail({InboxService::InboxList()[0]}), {}, nullptr);
    ExpectServerAgrees();
    EXPECT_EQ(CoreDataService::GetCoin(), coins + 20 + 5 * CoreDataService::GetLevel());
}

TEST_F(StationTest, TheServerRefusesWhatIsNotDue) {
    using namespace Net::Api;
    StationAddTrainApi add;
    add.index = 1;
    EXPECT_TRUE(IsRefused(StationBuildCompleteApi()));
    EXPECT_TRUE(IsRefused(add));
    OpenStation();
    EXPECT_TRUE(IsRefused(StationBuildStartApi()));
    EXPECT_FALSE(IsRefused(add));
    EXPECT_TRUE(IsRefused(add));
    EXPECT_TRUE(IsRefused(StationSendHelpRewardApi()));

    StationLoadItemsApi video;
    video.method = int(TrainItemService::LoadMethod::VIDEO);
    video.loadedAt = Clock::DeviceNow();
    video.trainIndex = 1;
    EXPECT_FALSE(IsRefused(video));
    video.itemIndex = 1;
    EXPECT_TRUE(IsRefused(video));

    LoadTheRest();
    StationReceiveRewardApi receive;
    receive.receivedAt = Clock::DeviceNow();
    EXPECT_TRUE(IsRefused(receive));
}

// What the records alone decide.
TEST_F(StationTest, StatusesAtTheirBorders) {
    const int64_t now = Clock::DeviceNow();
    const Clock::DeviceTimeScope frozen(now);
    const auto station = Rec<UserData::StationData>::New();
    for (const int64_t ahead : {7000, 7001, -5}) {
        station->trains.push_back(Rec<UserData::TrainData>::New());
        station->trains.back()->index = int(station->trains.size()) - 1;
        station->trains.back()->arrivalTime = now + ahead;
    }
    EXPECT_EQ(SocialTrainService::GetStatus(*station->trains[0], now + 6999), TrainStatus::WAITING_FOR_ARRIVAL);
    EXPECT_EQ(SocialTrainService::GetStatus(*station->trains[0], now + 7000), TrainStatus::REWARD_ARRIVED);

    StationService::SetEntity(station);
    EXPECT_EQ(Train(0).GetStatus(), TrainStatus::PENDING);
    EXPECT_EQ(Train(1).GetStatus(), TrainStatus::WAITING_FOR_ARRIVAL);
    StationService::ArrivePendingTrains();
    StationService::Update(now + 999);
    EXPECT_EQ(Train(1).GetStatus(), TrainStatus::ARRIVING);
    EXPECT_EQ(Train(2).GetStatus(), TrainStatus::PENDING);
    StationService::Update(now + 1000);
    EXPECT_EQ(Train(2).ArrivalTime(), now + 8000);
    Train(2).SetTrainItemData(nullptr);  // an absent reply
    EXPECT_EQ(Train(2).ArrivalTime(), now + 8000);

    CoreDataService::GetEntity()->lv = 7;
    StationService::SetEntity(nullptr);
    EXPECT_EQ(StationService::GetStatus(), StationStatus::NOT_ENOUGH_LEVEL);
    CoreDataService::OnLevelChanged.Raise(13);
    EXPECT_EQ(StationService::GetStatus(), StationStatus::LOCKED);
    EXPECT_EQ(Train(1).GetStatus(), TrainStatus::LOCKED);
    EXPECT_EQ(Train(2).GetStatus(), TrainStatus::NOT_ENOUGH_LEVEL);
}

}  // namespace Olvo
