// Visitors and wishes with the game's own services, against a server that plays along and has to agree.

#include <set>

#include "GameClient.h"
#include "rules/api/RequestEventMessages.h"
#include "rules/api/VisitorEventMessages.h"
#include "rules/collections/CostumeListService.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/events/RequestEventService.h"
#include "rules/events/VisitorEventService.h"
#include "rules/login/SyncService.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UiHandler.h"
#include "rules/work/FacilityService.h"
#include "rules/work/ReservedProductionService.h"
#include "server/offers/Events.h"

namespace Olvo {

class EventsTest : public GameClientTest {
protected:
    using Visit = VisitorEventService;
    using Wishes = RequestEventService;
    using State = Visit::EventState;
    static constexpr int64_t HOUR = 3600 * 1000, DAY = 24 * HOUR;
    static constexpr int64_t MONDAY = 1766934000000;  // midnight in Japan

    EventsTest() : GameClientTest({"--start", "station"}) {}  // it has jewels to spare

    void SetUp() override {
        Clock::Simulate(MONDAY + HOUR);
        ApiConstants::NETWORK_TRACE_LOG = false;
        NetworkManagerHandler::Init({[this](const ApiResponseError&) { refusals++; }, nullptr});
        UiHandler::ConfirmToUseJewel = [](int, const UiHandler::Items&, int, std::function<bool()> pay) { pay(); };
        UiHandler::ReceiveBox = [this](int, const List<Rec<RecipeCount>>& recipes, int64_t,
                                       std::function<void()> then) {
            OpenBox(recipes);
            then();
        };
        ComeBack();
    }
    void TearDown() override { EXPECT_EQ(refusals, 0); }

    static void SyncAt(int64_t time) {
        Settle();
        Clock::MoveDeviceClock(time - Clock::DeviceNow());
        Visit::Update(time);
        SyncService::ForceSync();
        Settle();
    }
    void OpenBox(const List<Rec<RecipeCount>>& recipes) {
        boxes++;
        EXPECT_FALSE(recipes.empty());
        for (const auto& recipe : recipes)
            RecipeListService::AddRecipe(recipe->recipeId, recipe->amount, {}, Clock::DeviceNow(), nullptr);
    }

    // Makes the best that the bakery knows, for jewels, and takes it out.
    static void Bake(const std::function<void()>& beforeTaking = [] {}) {
        const int bakery = KnownDecos::BAKERY + 1;
        const auto collect = [] {
            const size_t count = ReservedProductionService::GetData(bakery).showcaseItems.size();
            auto collector = ReservedProductionService::CreateItemCollector(KnownDecos::BAKERY, bakery);
            for (size_t i = 0; i < count; i++) collector.Add(int(i));
            collector.Complete();
        };
        ReservedProductionService::Start(bakery, KnownItems::BREAD + 3);
        Settle();
        Clock::MoveDeviceClock(HOUR);
        beforeTaking();
        collect();
    }

    Wishes::DeliverResult Deliver(int index) {
        const Wishes::Order order = *Wishes::FindOrderAt(index);
        Wishes::DeliverResult result;
        UiHandler::ExecuteUseItemAction(
            {0, {{order.itemId, order.itemAmount}}}, UiHandler::ItemUseType::REQUEST_EVENT, [&] {
                CoreDataService::AddXp(Wishes::GetDeliveryXp(order, Clock::DeviceNow()));
                result = Wishes::RequestDeliver(order, Wishes::GetDeliveryPoint(order), Clock::DeviceNow(), {},
                                                [this](const Wishes::Boxes& list) {
                                                    for (const auto& box : list) OpenBox(box->boxItems);
                                                });
            });
        Settle();
        return result;
    }

    template <class Request>
    bool IsRefused(Request request) {
        const bool refused = !Send(std::move(request))->responseObject;
        refusals = 0;
        return refused;
    }

    int refusals = 0, boxes = 0;
};

TEST_F(EventsTest, TheStateOfAVisitFollowsTheClockAndItsEndIsToldOnce) {
    const auto event = Visit::GetEventData();
    int ends = 0;
    const Subscription counting = Visit::OnEventEnd.Subscribe([&] { ends++; });
    const auto at = [](int64_t time) {
        const Clock::DeviceTimeScope then(time);
        Visit::Update(time);
        return Visit::GetEventState();
    };
    EXPECT_EQ(at(event->startTime - 1), State::NotHeld);
    EXPECT_EQ(at(event->startTime), State::Held);
    EXPECT_EQ(at(event->endTime), State::Held);
    EXPECT_EQ(ends, 0);
    EXPECT_EQ(at(event->endTime + 1), State::Aggregating);
    EXPECT_EQ(at(event->resultAnnouncementEndTime), State::Aggregating);  // until the server says otherwise
    EXPECT_EQ(at(event->resultAnnouncementEndTime + 1), State::NotHeld);
    EXPECT_EQ(ends, 1);

    SyncAt(event->endTime + HOUR / 2);
    EXPECT_EQ(Visit::GetEventState(), State::Aggregating);
    SyncAt(event->endTime + 2 * HOUR);
    EXPECT_EQ(Visit::GetEventState(), State::Result);
    ComeBack();
    Visit::Update(Clock::DeviceNow());
    EXPECT_EQ(ends, 1);

    SyncAt(MONDAY + 7 * DAY);
    EXPECT_EQ(Visit::GetEventState(), State::Held);
    SyncAt(MONDAY + 11 * DAY);
    EXPECT_EQ(ends, 2);
}

TEST_F(EventsTest, FromJoiningOverRewardsToTheNextGuest) {
    Bake();
    EXPECT_EQ(Visit::GetCurrentPoint(), 0);
    Visit::StartEvent();
    Settle();
    ASSERT_TRUE(Visit::IsStatedEvent());
    EXPECT_FALSE(Visit::CanReciveReward());

    const auto rewards = Visit::GetRewardList();
    Net::Api::VisitorEventReceiveApi early;
    early.eventId = Visit::GetEventData()->id;
    early.receivedAt = Clock::DeviceNow();
    early.rewardNumbers = {rewards[0]->no};
    EXPECT_TRUE(IsRefused(early));

    for (int i = 0; i < 20 && !Visit::IsDue(*rewards[2]); i++) Bake();
    const int64_t before = Visit::GetCurrentPoint();
    Bake([] { Visit::Fetch(Visit::Standing::STATUS); });
    Settle();
    const int64_t points = Visit::GetCurrentPoint();
    EXPECT_GT(points, before) << "a late standing takes nothing away";
    EXPECT_FALSE(Visit::IsReady(Visit::Standing::STATUS)) << "and is asked for again";
    for (const auto which : {Visit::Standing::STATUS, Visit::Standing::TOP}) Visit::Fetch(which);
    Settle();
    EXPECT_EQ(Visit::GetCurrentPoint(), points);
    const auto own = Visit::GetRanking(Visit::Standing::TOP)[size_t(Visit::GetRank() - 1)];
    EXPECT_EQ(own->userId, LocalSaveDataService::GetUserId());
    EXPECT_EQ(own->point, points);

    std::vector<size_t> listed;
    const auto list = [&](const std::vector<PresentData>& presents, bool) { listed.push_back(presents.size()); };
    for (size_t i = 0; i < 3; i++) {
        EXPECT_TRUE(Visit::ReceiveReward(*rewards[i], {}, list));
        Settle();
        EXPECT_FALSE(Visit::ReceiveReward(*rewards[i], {}, list));
    }
    EXPECT_EQ(listed, (std::vector<size_t>{1, 1, 0}));  // the third is a box
    EXPECT_EQ(boxes, 1);
    ExpectServerAgrees();
    EXPECT_TRUE(IsRefused(early));  // twice

    SyncAt(MONDAY + 7 * DAY);
    EXPECT_TRUE(Visit::CanJoin());
    EXPECT_EQ(Visit::GetCurrentPoint(), 0);
    EXPECT_EQ(Visit::GetRank(), 0);
    EXPECT_FALSE(Visit::IsReceivedReward(rewards[0]->no));
    EXPECT_TRUE(Visit::GetRanking(Visit::Standing::TOP).empty());
    EXPECT_FALSE(Visit::IsReady(Visit::Standing::TOP));
}

TEST_F(EventsTest, AVisitGoesOnWhenTheClockIsRightAgain) {
    Visit::StartEvent();
    Settle();
    Bake();
    const int64_t points = Visit::GetCurrentPoint(), now = Clock::DeviceNow();
    ASSERT_GT(points, 0);
    const auto startAt = [this](int64_t time) {
        Settle();
        Clock::MoveDeviceClock(time - Clock::DeviceNow());
        ComeBack();
    };
    for (const int days : {365, -7}) {
        startAt(now + days * DAY);
        EXPECT_FALSE(Visit::Initialized());
        startAt(now);
        EXPECT_TRUE(Visit::IsStatedEvent()) << days;
        EXPECT_EQ(Visit::GetCurrentPoint(), points) << days;
    }
    startAt(now - 7 * DAY);
    SyncAt(now);  // set right while the game runs
    EXPECT_TRUE(Visit::IsStatedEvent());
    EXPECT_EQ(Visit::GetCurrentPoint(), points);
}

TEST_F(EventsTest, NobodyJoinsAfterTheEnd) {
    SyncAt(MONDAY + 5 * DAY);
    Net::Api::VisitorEventStartApi join;
    join.eventId = Visit::GetEventData()->id;
    join.startedAt = Clock::DeviceNow();
    EXPECT_TRUE(IsRefused(join));
}

TEST_F(EventsTest, WhatIsOwnedRaisesThePoints) {
    *Visit::GetEventData()->bonusInfo = {{201, 401}, {101}, {1, 2, 3}, {4900004, 5}};
    Master::Item item;
    item.visitorPoint = 7;
    EXPECT_EQ(Visit::GetMaximumPointBonusPercent(), 65);
    EXPECT_EQ(Visit::GetPointBonusPercent(), 5);
    CostumeListService::AddCostume(201, {});
    DecoListService::AddUnplacedDeco(4900004, 2, {}, nullptr);
    EXPECT_EQ(Visit::GetPointBonusPercent(), 20);
    EXPECT_EQ(Visit::GetItemVisitorPointText(item), "7<color=#007BD6FF>+1</color>");
    *Visit::GetEventData()->bonusInfo = {};
    EXPECT_EQ(Visit::GetItemVisitorPointText(item), "7");
}

TEST_F(EventsTest, WishesComeWithTheWeekendAndPayTheirLadder) {
    EXPECT_FALSE(Wishes::GetEventData());
    SyncAt(MONDAY + 4 * DAY);
    ASSERT_TRUE(Wishes::IsHeld(Clock::DeviceNow()));

    Net::Api::RequestEventDeliverApi boast;
    boast.deliveredAt = Clock::DeviceNow();
    boast.point = 500;
    EXPECT_TRUE(IsRefused(boast));

    const int served = Wishes::FindOrderAt(2)->charaId, behind = Wishes::FindOrderAt(3)->charaId;
    EXPECT_TRUE(Deliver(2).presentList.empty());
    EXPECT_EQ(Wishes::FindOrderOf(served)->index, 4);
    EXPECT_EQ(Wishes::FindOrderOf(behind)->index, 2);
    EXPECT_EQ(Wishes::GetCurrentNeedPoint(), std::pair(5, Wishes::GetReward(0)->point));

    size_t paid = 0;
    for (int i = 0; i < 10 && boxes == 0; i++) paid += Deliver(0).presentList.size();
    EXPECT_EQ(boxes, 1);
    EXPECT_EQ(paid, 3u);
    EXPECT_EQ(Wishes::GetNextReward()->index, 3);
    ExpectServerAgrees();

    const int points = Wishes::GetCurrentPoint();
    ComeBack();
    EXPECT_EQ(Wishes::GetCurrentPoint(), points);
    SyncAt(MONDAY + 7 * DAY);
    EXPECT_FALSE(Wishes::GetEventData());
}

TEST_F(EventsTest, NobodyWishesForWhatTheFarmCannotMake) {
    constexpr int BAKERY = 1040001, HEN_HOUSE = 1030001, EGG = 300000, BREAD = 400000, NEEDS_MILK = 400002;
    const auto wishedOf = [](std::initializer_list<int> facilityIds) {
        UserData::FacilityList built;
        for (const int id : facilityIds) built.facilities[id] = Rec<UserData::FacilityData>::New();
        std::set<int> products;
        for (int userId = 1; userId <= 40; userId++) {
            const auto event = Server::Events::RequestEventAt(MONDAY + 4 * DAY, {userId, 9}, built, "EN");
            for (const auto& wish : event.orders)
                if (MasterDataManager::Item.FindById(wish->itemId)->type != 1) products.insert(wish->itemId);
        }
        return products;
    };
    EXPECT_TRUE(wishedOf({BAKERY}).empty());
    const std::set<int> wished = wishedOf({BAKERY, HEN_HOUSE});
    EXPECT_TRUE(wished.contains(EGG) && wished.contains(BREAD));
    EXPECT_FALSE(wished.contains(NEEDS_MILK));
}

TEST_F(EventsTest, ADeliveryPaysEveryStepThatItPasses) {
    SyncAt(MONDAY + 4 * DAY);
    const auto event = Wishes::GetEventData();
    event->rewards.clear();
    for (const int point : {95, 100, 103})
        event->rewards.push_back(Rec<UserData::RequestEventReward>::New(
            UserData::RequestEventReward{point, int(event->rewards.size()), point, int(PresentType::COIN), 0}));
    *event->status = {95, 1};
    EXPECT_EQ(Wishes::GetCurrentNeedPoint(), std::pair(0, 5));

    const Wishes::Order plain{2, 1, 1, KnownItems::WHEAT, 1}, dressedUp{1, 0, 1, KnownItems::WHEAT, 1};
    EXPECT_EQ(Wishes::GetDeliveryPoint(plain), 8);
    EXPECT_EQ(Wishes::GetDeliveryPoint(dressedUp), 16);
    EXPECT_EQ(Wishes::GetDeliveryPoint({1, 5, 1, KnownItems::WHEAT, 1}), 0);
    const auto presents = Wishes::RequestDeliver(plain, 8, Clock::DeviceNow(), {}, nullptr).presentList;
    ASSERT_EQ(presents.size(), 2u);
    EXPECT_EQ(presents[0].presentAmount, 103);
    EXPECT_TRUE(Wishes::IsRewardComplete());
    EXPECT_EQ(Wishes::GetDeliveryPoint(plain), 0);
}

}  // namespace Olvo
