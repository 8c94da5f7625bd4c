// The order board and the quest board with the real tables, and a server that has to agree.

#include <algorithm>
#include <set>

#include "GameClient.h"
#include "rules/api/AccountMessages.h"
#include "rules/api/OrderMessages.h"
#include "rules/api/QuestMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/orders/AllOrderService.h"
#include "rules/orders/AllQuestService.h"
#include "rules/orders/QuestService.h"
#include "rules/orders/VideoQuestService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UiHandler.h"
#include "rules/work/SpecialItemService.h"
#include "server/MasterDocument.h"
#include "server/farms/Boards.h"
#include "server/farms/Farms.h"
#include "server/offers/Orders.h"
#include "server/offers/Quests.h"

namespace Olvo {

class BoardsTest : public GameClientTest {
protected:
    using Status = OrderService::OrderStatus;

    BoardsTest() : GameClientTest({"--start", "grown"}) {}

    void SetUp() override {
        ApiConstants::NETWORK_TRACE_LOG = false;
        NetworkManagerHandler::Init(
            {[](const ApiResponseError& error) { ADD_FAILURE() << error.messageKey; }, nullptr});
        UiHandler::ConfirmToUseJewel = [](int, const UiHandler::Items&, int, std::function<bool()> pay) { pay(); };
        LogIn();
    }

    static void Pass(int seconds = 0) {
        const auto all = NetworkManager::WaitAllApi();
        while (all->KeepWaiting()) Frame();
        for (int i = 0; i < 60; i++) Frame();
        Clock::MoveDeviceClock(seconds * 1000);
        AllOrderService::Update(Clock::DeviceNow());
        AllQuestService::Update(Clock::DeviceNow());
    }

    // Swaps the first random quest until one that counts deliveries hangs on the board.
    static std::shared_ptr<QuestService> FindDeliveryQuest() {
        for (int swaps = 0; swaps < 100; swaps++) {
            for (const auto& slot : AllQuestService::GetCurrentServices())
                if (slot->GetMaster()->type == int(AllQuestService::NoItemRandomQuestType::ORDER)) return slot;
            AllQuestService::GetSortedQuests().back()->Cancel();
            Pass(300);
        }
        return nullptr;
    }

    void ExpectServerAgrees() {
        Pass();
        const auto there = GameClientTest::ExpectServerAgrees();
        for (const auto& order : there->orderList->orders) {
            const auto here = AllOrderService::GetOrderService(order->orderId);
            EXPECT_EQ(std::tuple(here->GetCoin(), here->GetXp(), here->GetLockEndTime()),
                      std::tuple(order->coin, order->xp, order->lockEndTime));
        }
        EXPECT_EQ(AllQuestService::GetQuestPoint(), there->questData->questPoint);
        EXPECT_EQ(AllQuestService::GetQuestBoxId(), there->questData->questBoxId);
        std::set<std::tuple<int, int, int64_t>> questsHere, questsThere;
        for (const auto& slot : AllQuestService::GetCurrentServices())
            questsHere.insert({slot->GetMaster()->id, slot->GetProgress(), slot->GetLockEndTime()});
        for (const auto& quest : there->questData->quests)
            if (quest->kind != Server::Quests::VIDEO)
                questsThere.insert({quest->id, quest->progress, quest->lockEndTime});
        EXPECT_EQ(questsHere, questsThere);
    }

    template <class Request>
    bool IsRefused(const Request& request) {
        return !Send(request)->IsSuccess();
    }
};

TEST_F(BoardsTest, BothSidesAgreeOnOrders) {
    const int coin = CoreDataService::GetCoin(), jewel = CoreDataService::GetJewel();
    for (int id = 1; id <= 4; id++) {  // from the stock, and for jewels where it ends
        AllOrderService::GetOrderService(id)->FillOrder({});
        Pass();
    }
    EXPECT_GT(CoreDataService::GetCoin(), coin);

    const auto order = AllOrderService::GetOrderService(5);
    order->CancelOrder();
    Pass(100);
    EXPECT_EQ(order->GetStatus(), Status::Locked);
    EXPECT_TRUE(order->ShortenLockByJewel());
    EXPECT_LT(CoreDataService::GetJewel(), jewel);

    bool isRefreshed = false;
    order->CancelOrderByVideo(Clock::DeviceNow(), [&] { isRefreshed = true; });
    AllOrderService::GetOrderService(6)->CancelOrder();
    ExpectServerAgrees();
    EXPECT_TRUE(isRefreshed);
    EXPECT_EQ(order->GetStatus(), Status::Normal);
}

TEST_F(BoardsTest, TheCampaignThatTheGameKnowsIsPaid) {
    constexpr int64_t HOUR = 3600 * 1000, DAY = 24 * HOUR;
    const int64_t saturday = Clock::DeviceNow(), wednesday = saturday - saturday % DAY + 4 * DAY;
    const auto deliver = [](int id) {
        const int coin = CoreDataService::GetCoin(), offered = AllOrderService::GetOrderService(id)->GetCoin();
        AllOrderService::GetOrderService(id)->FillOrder({});
        return CoreDataService::GetCoin() - coin > offered;
    };
    Clock::MoveDeviceClock(wednesday - saturday);
    Send(Net::Api::SyncApi());  // the server has turned the day, the game has not
    EXPECT_FALSE(deliver(1));
    ExpectServerAgrees();
    LogIn();
    EXPECT_TRUE(deliver(2));
    Clock::MoveDeviceClock(DAY);
    Send(Net::Api::SyncApi());
    {
        const Clock::DeviceTimeScope lastMinute(wednesday + 14 * HOUR);
        EXPECT_TRUE(deliver(3));
    }
    ExpectServerAgrees();
}

TEST_F(BoardsTest, BothSidesAgreeOnQuestsAndTheirBox) {
    const auto quest = FindDeliveryQuest();
    ASSERT_TRUE(quest);
    while (!quest->IsCleared()) {
        AllOrderService::GetOrderService(1)->FillOrder({});
        Pass();
        ASSERT_FALSE(HasFailure());
    }
    quest->ReceiveReward({});
    Pass(10);
    EXPECT_TRUE(quest->Shorten());
    Pass();

    // The video quest has no experience, and gains none from the boost.
    SpecialItemService::UseSpecialItem(KnownItems::XP_BOOST);
    Pass();
    const int xp = CoreDataService::GetXp();
    AllQuestService::GetVideoQuestService()->ReceiveReward(Clock::DeviceNow(), {}, nullptr);
    ExpectServerAgrees();
    EXPECT_EQ(CoreDataService::GetXp(), xp);

    for (int videos = 0; videos < 6 && AllQuestService::GetQuestBoxId() == 1; videos++) {
        Pass(1800);
        AllQuestService::GetVideoQuestService()->ReceiveReward(Clock::DeviceNow(), {}, nullptr);
        Pass();
    }
    EXPECT_EQ(AllQuestService::GetQuestBoxId(), 2);
    ExpectServerAgrees();
}

TEST_F(BoardsTest, WhatIsNotDueIsRefused) {
    const int64_t now = Clock::DeviceNow();
    const auto quests = AllQuestService::GetSortedQuests();
    const int oneTimeId = quests.front()->GetMaster()->id, openId = quests.back()->GetMaster()->id;
    AllOrderService::GetOrderService(1)->CancelOrder();
    AllOrderService::GetOrderService(2)->CancelOrderByVideo(now, nullptr);
    AllQuestService::GetVideoQuestService()->ReceiveReward(now, {}, nullptr);
    Pass();

    using namespace Net::Api;
    EXPECT_TRUE(IsRefused(OrderDeliverApi{{}, 1, false, now})) << "locked";
    EXPECT_TRUE(IsRefused(OrderDeliverApi{{}, 9, false, now})) << "no such slot";
    EXPECT_TRUE(IsRefused(OrderCancelApi{{}, 1, now})) << "locked";
    EXPECT_TRUE(IsRefused(OrderVideoRefresh{{}, 3, now + 1000})) << "the last video was just now";
    EXPECT_TRUE(IsRefused(OrderShorten{{}, 3, now})) << "not locked";
    EXPECT_TRUE(IsRefused(QuestReceiveApi{{}, openId, now})) << "not cleared";
    EXPECT_TRUE(IsRefused(QuestCancelApi{{}, oneTimeId, now})) << "comes only once";
    EXPECT_TRUE(IsRefused(QuestShortenLock{{}, openId, now})) << "not locked";
    EXPECT_TRUE(IsRefused(QuestVideoWatchApi{{}, Server::Quests::VIDEO_QUEST_ID, now + 1000})) << "rests";
    EXPECT_TRUE(IsRefused(QuestVideoWatchApi{{}, openId, now + 1800 * 1000})) << "no video quest";
    ExpectServerAgrees();
}

TEST(BoardOffersTest, AtEveryLevelTwoNotesWantCropsAndQuestsNeverRunDry) {
    using namespace Server;
    MasterDocument::Load(SOURCE_DIR "/content");
    for (int level = 2; level <= MasterDataManager::Level.GetMaxLevel(); level++) {
        SCOPED_TRACE(level);
        Account account = Farms::Create(100000123, "EN", Start::NEW, 1766725200000);
        Farms::GrantLevel(account, 2, level);
        Boards::Fill(account);
        auto& orders = account.farm->orderList->orders;
        auto& quests = account.farm->questData->quests;
        for (size_t turn = 0; turn < 60; turn++) {
            UserData::OrderData& order = *orders[turn % orders.size()];
            order = Boards::NextOrder(account, order.orderId);
            const auto wantsCrops = [](const auto& note) { return Orders::AsksOnlyForCrops(*note); };
            ASSERT_GE(std::count_if(orders.begin(), orders.end(), wantsCrops), 2);

            UserData::QuestData& quest = *quests[turn % quests.size()];
            if (quest.kind != Quests::RANDOM) continue;
            const UserData::QuestData next = Boards::NextQuest(account, quest);
            ASSERT_NE(next.id, 0);
            for (const auto& other : quests) ASSERT_NE(next.id, other->id);
            quest = next;
        }
    }
}

}  // namespace Olvo
