#include <gtest/gtest.h>

#include "../Sent.h"
#include "base/Clock.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/OrderMessages.h"
#include "rules/decos/RecipeListService.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"
#include "rules/net/JsonLogUtil.h"
#include "rules/orders/AllOrderService.h"
#include "rules/orders/AllQuestService.h"
#include "rules/orders/BonusCampaignService.h"
#include "rules/orders/QuestService.h"
#include "rules/orders/VideoQuestService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/RewardVideosService.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

class BoardRulesTest : public testing::Test {
protected:
    using Status = OrderService::OrderStatus;
    using Deed = AllQuestService::NoItemRandomQuestType;
    static constexpr int64_t NOW = 1'700'000'000'000;
    static constexpr int THREE_ORDERS = 2001, TWO_RECIPES = 2007, SIX_CROPS = 3001, RENAME = 1001, BOX_QUEST = 1000;

    void SetUp() override {
        Clock::Simulate(NOW);
        MasterFiles::SetFolder(SOURCE_DIR "/content");
        MasterDataManager::LoadAllFromJson();
        StartRules();
        ApiHandler::SetInstance(std::make_unique<Sent>());
    }

    static void Login(const std::string& orders, const std::string& quests, int level = 5, int points = 0) {
        UserGameDataService::SetUserData1(JsonUtil::ToObject<UserData::UserData1>(TextOf(
            R"({"coreData":{"lv":)", level, R"(,"jewelFree":3,"warehouseId":1},"itemList":{"items":{"100000":4}},)",
            R"("recipeList":{"ownRecipes":{}},"orderList":{"orders":[)", orders,
            R"(]},"questData":{"questBoxId":1,"questPoint":)", points,
            R"(,"boxItems":[{"recipeId":4001,"amount":2}],"quests":[)", quests, "]}}")));
        RewardVideosService::SetEntity({true});
    }
    static std::string Order(int id, int wheat, int64_t lockEnd = 0) {
        return TextOf(R"({"orderId":)", id, R"(,"coin":15,"xp":3,"lockEndTime":)", lockEnd,
                      R"(,"ingredients":[{"itemId":100000,"count":)", wheat, "}]}");
    }
    static std::string Quest(int id, int progress, int goal, int kind = 2, int64_t lockEnd = 0) {
        return TextOf(R"({"id":)", id, R"(,"kind":)", kind, R"(,"itemId":)", id == SIX_CROPS ? KnownItems::WHEAT : 0,
                      R"(,"progress":)", progress, R"(,"goal":)", goal, R"(,"lockEndTime":)", lockEnd, "}");
    }
    static Status StatusOf(int id) { return AllOrderService::GetOrderService(id)->GetStatus(); }
    static std::shared_ptr<QuestService> Slot(int questId) {
        for (const auto& slot : AllQuestService::GetCurrentServices())
            if (slot->GetMaster()->id == questId) return slot;
        return nullptr;
    }
};

TEST_F(BoardRulesTest, TheBoardIsBuiltQuietlyAndLocksEndOnTime) {
    std::vector<std::pair<int, Status>> told;
    AllOrderService::OnStatusChanged.Always([&](int id, Status status) { told.push_back({id, status}); });
    Login(Order(1, 5, NOW) + "," + Order(2, 1, NOW + 1) + "," + Order(1, 1) + "," + Order(9, 1) + ",null", "");
    EXPECT_EQ(StatusOf(1), Status::Normal);
    EXPECT_EQ(StatusOf(2), Status::Locked);
    EXPECT_EQ(StatusOf(3), Status::None);
    EXPECT_FALSE(AllOrderService::IsAnyComplete()) << "of two orders for one slot the first counts";
    EXPECT_TRUE(told.empty());

    for (int64_t now : {NOW, NOW + 1, NOW + 2}) AllOrderService::Update(now);
    EXPECT_EQ(told, (decltype(told){{2, Status::Normal}}));
    EXPECT_TRUE(AllOrderService::IsAnyComplete());
}

TEST_F(BoardRulesTest, ADeliveryPaysAtOnceAndTheReplyBringsTheNextOrder) {
    Login(Order(1, 3), Quest(THREE_ORDERS, 0, 3));
    auto campaign = Rec<UserData::BonusCampaign>::New();
    campaign->type = 5;  // half as much again of both
    campaign->endTime = NEVER;
    BonusCampaignService::SetEntity(campaign);
    std::string logged;
    Log::OnMessage.Always([&](Log::Kind, const std::string& text) { logged += text; });

    const auto order = AllOrderService::GetOrderService(1);
    EXPECT_TRUE(order->FillOrder({}));
    EXPECT_EQ(std::tuple(CoreDataService::GetCoin(), CoreDataService::GetXp(), ItemListService::CountItem(100000)),
              std::tuple(22, 4, 1));
    EXPECT_EQ(order->GetStatus(), Status::LoadingAfterFilled);
    EXPECT_EQ(Slot(THREE_ORDERS)->GetProgress(), 1);

    Sent::Answer(R"({"session":{"sessionId":"hush"},"orderId":7,"coin":99})");
    EXPECT_EQ(std::tuple(order->GetStatus(), order->GetCoin(), StatusOf(7)),
              std::tuple(Status::Normal, 99, Status::None));
    JsonLogUtil::Log("stored", Bytes{'{', '"', 'u', 'u', 'i', 'd', '"', ':', '"', 'h', 'u', 's', 'h', '"', '}'});
    EXPECT_NE(logged.find("FillOrder response"), std::string::npos);
    EXPECT_EQ(logged.find("hush"), std::string::npos) << logged;
}

TEST_F(BoardRulesTest, MissingGoodsAreTakenOnlyTogetherWithTheirJewels) {
    Login(Order(1, 6) + "," + Order(2, 9), "");
    std::function<bool()> pay;
    UiHandler::ConfirmToUseJewel = [&](int, const UiHandler::Items&, int, std::function<bool()> then) { pay = then; };
    EXPECT_FALSE(AllOrderService::GetOrderService(2)->FillOrder({}));
    EXPECT_FALSE(pay());
    EXPECT_FALSE(AllOrderService::GetOrderService(1)->FillOrder({}));
    EXPECT_TRUE(Sent::calls.empty());
    EXPECT_TRUE(pay());
    EXPECT_EQ(std::tuple(StatusOf(1), StatusOf(2), CoreDataService::GetJewel(), ItemListService::CountItem(100000)),
              std::tuple(Status::LoadingAfterFilled, Status::Normal, 1, 0));
}

TEST_F(BoardRulesTest, WithoutAReplyTheOldOrderStays) {
    Login(Order(1, 1), "");
    const auto order = AllOrderService::GetOrderService(1);
    order->CancelOrderByVideo(NOW, nullptr);
    Sent::AnswerWithNothing();
    EXPECT_TRUE(order->IsComplete());
    EXPECT_FALSE(order->ShortenLockByJewel());

    order->CancelOrder();
    EXPECT_EQ(order->GetStatus(), Status::LoadingAfterCanceled);
    Sent::AnswerWithNothing();
    EXPECT_EQ(std::tuple(order->GetStatus(), order->GetLockEndTime()), std::tuple(Status::Locked, NOW + 300'000));
    EXPECT_TRUE(order->ShortenLockByJewel());
    EXPECT_EQ(CoreDataService::GetJewel(), 2);
    EXPECT_TRUE(order->IsComplete());
}

TEST_F(BoardRulesTest, QuestsCountUnlessLockedAndClearOnce) {
    Login("", Quest(SIX_CROPS, 4, 5, 2, NOW + 5) + "," + Quest(777, 0, 1) + "," + Quest(THREE_ORDERS, 0, 3) + "," +
                  Quest(RENAME, 0, 2, 0, NEVER));
    int cleared = 0;
    AllQuestService::OnCleared.Always([&](const std::string&) { cleared++; });
    AllQuestService::ProgressAcquireItem(KnownItems::WHEAT, 3, NOW + 4);
    AllQuestService::ProgressAcquireItem(KnownItems::MILK, 3, NOW + 5);
    EXPECT_FALSE(AllQuestService::CanReceiveReward());
    for (int i = 0; i < 2; i++) AllQuestService::ProgressAcquireItem(KnownItems::WHEAT, 3, NOW + 5);
    AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::CHANGE_NAME);
    EXPECT_EQ(std::tuple(cleared, Slot(SIX_CROPS)->GetProgress(), Slot(RENAME)->GetProgress()), std::tuple(1, 7, 1));
    EXPECT_TRUE(AllQuestService::CanReceiveReward());
    EXPECT_EQ(AllQuestService::GetSortedQuests(),
              (AllQuestService::Slots{Slot(SIX_CROPS), Slot(RENAME), Slot(THREE_ORDERS)}));
}

TEST_F(BoardRulesTest, TheBoxOpensAtItsPointsAndIsArrivingUntilShown) {
    Login("", Quest(THREE_ORDERS, 3, 3) + "," + Quest(RENAME, 1, 1, 0) + "," + Quest(TWO_RECIPES, 0, 2), 5, 10);
    std::vector<std::pair<int, int>> told;  // points, box
    AllQuestService::OnRewardReceived.Always(
        [&](const Master::Quest&, int points, OptionalPosition, const Rec<AllQuestService::RecievedQuestBox>& box) {
            told.push_back({points, box->boxId});
        });
    Slot(RENAME)->ReceiveReward({});
    Sent::Answer(R"({"quest":{"id":0},"questBoxId":4})");
    EXPECT_FALSE(Slot(RENAME));

    Slot(THREE_ORDERS)->ReceiveReward({});
    EXPECT_EQ(std::tuple(RecipeListService::CountRecipe(4001), RecipeListService::CountInArrival(4001)),
              std::tuple(2, 0));
    Sent::Answer(R"({"questBoxId":2,"quest":)" + Quest(SIX_CROPS, 0, 6) + "}");
    EXPECT_EQ(told, (decltype(told){{20, 0}, {30, 1}}));
    EXPECT_EQ(
        std::tuple(AllQuestService::GetQuestPoint(), AllQuestService::GetQuestBoxId(), CoreDataService::GetCoin()),
        std::tuple(0, 2, 90));
    EXPECT_TRUE(Slot(SIX_CROPS));
    EXPECT_EQ(Slot(TWO_RECIPES)->GetProgress(), 0);
}

TEST_F(BoardRulesTest, ARewardBoxWaitsForItsOpeningOrIsGrantedWithoutAScreen) {
    const std::string reply = R"({"rewardBox":{"recipes":[{"recipeId":4003,"amount":2}]}})";
    Login("", Quest(BOX_QUEST, 1, 1, 0));
    Slot(BOX_QUEST)->ReceiveReward({});
    Sent::Answer(reply);
    EXPECT_FALSE(Slot(BOX_QUEST));
    EXPECT_EQ(RecipeListService::CountRecipe(4003), 2);

    Login("", Quest(BOX_QUEST, 1, 1, 0));
    std::function<void()> shown;
    UiHandler::ReceiveBox = [&](int, const List<Rec<RecipeCount>>&, int64_t, std::function<void()> then) {
        shown = then;
    };
    Slot(BOX_QUEST)->ReceiveReward({});
    Sent::Answer(reply);
    EXPECT_TRUE(Slot(BOX_QUEST));
    shown();
    EXPECT_FALSE(Slot(BOX_QUEST));
    EXPECT_EQ(RecipeListService::CountRecipe(4003), 0) << "the opening grants them";
}

TEST_F(BoardRulesTest, TheVideoQuestIsAnnouncedOnceAndOnlyWithAVideo) {
    Login("", Quest(9001, 0, 1, 1, NOW + 1) + "," + Quest(RENAME, 1, 1, 1));
    int announced = 0;
    AllQuestService::OnVideoUnlocked.Always([&] { announced++; });
    const auto video = AllQuestService::GetVideoQuestService();
    for (int64_t now : {NOW, NOW + 1, NOW + 2}) AllQuestService::Update(now);
    EXPECT_EQ(announced, 1);
    EXPECT_TRUE(AllQuestService::GetCurrentServices().empty());

    video->ReceiveReward(NOW + 2, {}, nullptr);
    EXPECT_FALSE(video->IsAvailable());
    EXPECT_EQ(std::tuple(CoreDataService::GetJewel(), video->GetLockEndTime()), std::tuple(4, NOW + 2 + 1'800'000));

    RewardVideosService::SetEntity({false});
    AllQuestService::Update(video->GetLockEndTime());
    RewardVideosService::SetEntity({true});
    AllQuestService::Update(video->GetLockEndTime());
    EXPECT_EQ(announced, 1);
    EXPECT_TRUE(video->IsAvailable());
}

TEST_F(BoardRulesTest, TheTutorialPlaysItsOwnBoardsAndHandsOver) {
    Login(Order(1, 2) + "," + Order(2, 2), Quest(THREE_ORDERS, 0, 3), 1);
    const auto order = AllOrderService::GetOrderService(1);
    order->CancelOrder();
    EXPECT_EQ(std::tuple(order->GetStatus(), StatusOf(2)), std::tuple(Status::Normal, Status::None));
    ItemListService::AddItemWithoutCheck(KnownItems::BREAD, 1);
    EXPECT_TRUE(order->FillOrder({}));
    EXPECT_EQ(order->GetStatus(), Status::Normal);

    ASSERT_TRUE(Slot(BOX_QUEST)->IsCleared());
    Slot(BOX_QUEST)->ReceiveReward({});
    EXPECT_EQ(RecipeListService::CountRecipe(KnownDecos::SUNFLOWER_RECIPE), 1);
    EXPECT_TRUE(AllQuestService::GetCurrentServices().empty());
    EXPECT_TRUE(Sent::calls.empty());

    TutorialService::End();
    EXPECT_EQ(std::tuple(order->GetCoin(), StatusOf(2)), std::tuple(15, Status::Normal));
    EXPECT_EQ(Slot(THREE_ORDERS)->GetProgress(), 0);
}

}  // namespace Olvo
