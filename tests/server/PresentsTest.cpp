// Presents and rewarded videos, with the real tables and a server that has to agree.

#include "GameClient.h"
#include "rules/api/AccountMessages.h"
#include "rules/api/FarmMessages.h"
#include "rules/api/ShopMessages.h"
#include "rules/collections/CostumeListService.h"
#include "rules/decos/DecoListService.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/FarmCMService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/MergePresentDataHelper.h"
#include "rules/player/PresentDataService.h"
#include "rules/player/RewardVideosService.h"
#include "rules/player/WarehouseService.h"

namespace Olvo {

// Each test starts from a logged-in client whose server was given a grown farm. Grant leaves two
// results, the returned list and the text in claim, and the next Grant replaces claim, so it has
// to be checked in between.
class PresentsTest : public GameClientTest {
protected:
    using Listed = std::vector<std::array<int, 3>>;
    using ReceiveType = PresentDataService::ReceiveType;
    using enum PresentType;

    PresentsTest() : GameClientTest({"--start", "grown"}) {}

    void SetUp() override {
        // Set before LogIn, so that an error reported to the handler during the login fails the
        // test as well.
        NetworkManagerHandler::Init(
            {[](const ApiResponseError& error) { ADD_FAILURE() << error.messageKey; }, nullptr});
        LogIn();
    }

    static Listed Plain(const std::vector<PresentData>& presents) {
        Listed list;
        for (const PresentData& each : presents)
            list.push_back({each.presentType, each.presentCode, each.presentAmount});
        return list;
    }

    // What the grant reports, the newest first.
    Listed Grant(PresentType type, int id, int amount) {
        // The receiver gathers through its callback what Receive really gave, which may differ
        // from what was asked for: a surplus turns into something else or vanishes.
        PresentDataService::PresentDataReceiver receiver;
        auto present = PresentDataService::Create(type, id, amount, ReceiveType::NO_ITEM_LIMIT, receiver.Callback());
        present.Receive(Clock::DeviceNow());
        // Built after Receive, from the same present, because the claim must name a costume only
        // if it was really added.
        claim = UpdatedStatus::Create(present);
        return Plain(receiver.list);
    }

    // The first costume in table order that the player lacks, or 0 when none is missing. The
    // answer changes once that costume is granted, so tests keep the id in a constant.
    static int NewCostume() {
        for (const Master::Costume* costume : MasterDataManager::Costume.GetValues())
            if (!CostumeListService::HasCostume(costume->id)) return costume->id;
        return 0;
    }

    // Fetches the server's own copy of the player, to be held against what the client's services
    // believe.
    Rec<UserData::UserData1> AtTheServer() { return Send(Net::Api::ShowUserData1Api())->responseObject->userData1; }

    std::string claim;
};

TEST_F(PresentsTest, WhatWasReallyReceivedIsReportedAndClaimed) {
    const int costume = NewCostume();
    EXPECT_EQ(Grant(COSTUME, costume, 1), (Listed{{206, costume, 1}}));
    EXPECT_TRUE(claim.ends_with(TextOf("|costumes=", costume)));
    // The same grant now yields 50 of type 103, the type under which XP is reported further down.
    EXPECT_EQ(Grant(COSTUME, costume, 1), (Listed{{103, 0, 50}})) << "a second one";
    // The converted costume leaves an empty list in the claim, so the server is not told of a
    // costume that never arrived.
    EXPECT_TRUE(claim.ends_with("|costumes="));

    const int deco = KnownDecos::SUNFLOWER;
    // Measured against the limit so that exactly two are too many, whatever the farm already owns.
    // With a limit of 10 and 4 owned, room is 6 and 8 are granted: 6 arrive as decos and 2 are
    // paid out in coins.
    const int room = DecoListService::GetUpperLimit() - DecoListService::CountDeco(deco);
    EXPECT_EQ(Grant(DECO, deco, room + 2),
              (Listed{{202, deco, room}, {102, 0, DecoListService::ConvertCoin(deco, 2)}}));

    // Fills the coins up to their cap, so the next grant finds no room and reports an empty list,
    // not an entry with amount 0.
    Grant(COIN, 0, INT32_MAX);
    EXPECT_EQ(Grant(COIN, 0, 5), Listed()) << "at the cap";

    // Read only here, since the second costume above has already paid out XP.
    const int xp = CoreDataService::GetXp();
    EXPECT_EQ(Grant(XP, 0, 100), (Listed{{103, 0, 100}}));
    EXPECT_EQ(CoreDataService::GetXp(), xp + 100);

    EXPECT_EQ(Grant(LOOT_BOX_COSTUME, costume, 1), Listed());
    // An unknown type still gives a present that can be asked, and it answers that it cannot be
    // received.
    EXPECT_FALSE(PresentDataService::Create({999, 1, 1}, ReceiveType::NORMAL).CanReceive());
}

TEST_F(PresentsTest, OnlySomePresentsMindAFullWarehouse) {
    int told = 0;
    WarehouseService::OnFullItem = [&] { told++; };
    // One more than the whole capacity, so it could not fit even into an empty warehouse.
    const PresentData harvest{int(ITEM), KnownItems::WHEAT, WarehouseService::GetItemCapacity() + 1};
    EXPECT_TRUE(PresentDataService::Create(harvest, ReceiveType::NO_ITEM_LIMIT).CanReceive());
    EXPECT_FALSE(PresentDataService::Create(harvest, ReceiveType::NORMAL).CanReceive());
    // Two checks but a single notice: the one without an item limit must pass without raising it.
    EXPECT_EQ(told, 1);
    // The handler outlives this test and refers to its local counter, so it has to go before the
    // function returns.
    WarehouseService::OnFullItem.Clear();
}

TEST_F(PresentsTest, ManyPresentsAreMergedWithinTheCaps) {
    const int costume = NewCostume();
    const int room = WarehouseService::GetItemCapacity() - WarehouseService::CountAllItems();
    // Leaves room for exactly 10 more jewels, fewer than the 5 free and 8 paid ones offered below.
    CoreDataService::AddFreeJewel(CoreDataService::GetCapableJewelNum() - 10);
    // Exactly what is missing to 999, so that this many are accepted and a single one more is
    // refused.
    const int coupons = 999 - ItemListService::CountItem(KnownItems::TRAIN_COUPON);

    // The order matters, for each accepted offer uses up room for the later ones. After room - 1
    // wheat one place is left: 2 milk are refused and must not take it, so 1 wheat still fits. The
    // coupons then pass although the warehouse is full, as they have a cap of their own. After one
    // box a second is refused.
    const struct {
        PresentType type;
        int id, count;
        bool isAccepted;
    } offers[] = {
        {COSTUME, costume, 1, true},
        {COSTUME, costume, 1, true},
        {JEWEL_FREE, 0, 5, true},
        {JEWEL_PAID, 0, 8, true},
        {ITEM, KnownItems::WHEAT, room - 1, true},
        {ITEM, KnownItems::MILK, 2, false},
        {ITEM, KnownItems::WHEAT, 1, true},
        {ITEM, KnownItems::TRAIN_COUPON, coupons, true},
        {ITEM, KnownItems::TRAIN_COUPON, 1, false},
        {BOX, 1, 1, true},
        {BOX, 2, 1, false},
        {LOOT_BOX_RECIPE, 1, 1, false},
    };
    MergePresentDataHelper merge(true);
    // CanReceive is more than a question: what it accepts is added to the merge. The pointer
    // difference prints the index of the offer that failed.
    for (const auto& offer : offers)
        EXPECT_EQ(merge.CanReceive(offer.type, offer.id, offer.count), offer.isAccepted) << &offer - offers;
    // No XP was offered; it comes from the second costume, which turns into 50 XP.
    EXPECT_TRUE(merge.IsChangeXp());
    // Paid jewels go first when room is short: all 8 stay, and of the 5 free ones only 2 fit into
    // the 10. The two lots of wheat become one entry, room - 1 + 1 = room.
    EXPECT_EQ(Plain(merge.CreatePresentDataList()), (Listed{{104, 0, 8},
                                                            {101, 0, 2},
                                                            {201, KnownItems::WHEAT, room},
                                                            {201, KnownItems::TRAIN_COUPON, coupons},
                                                            {206, costume, 1},
                                                            {103, 0, 50}}));
}

TEST_F(PresentsTest, ARefusedTrainLoadGivesItsVideoBack) {
    constexpr auto TRAIN = AdUtil::Type::TRAIN_LOAD;
    // The interval is in seconds and the clock in milliseconds. The video is allowed again exactly
    // at this moment, not one millisecond before.
    const int64_t now = Clock::DeviceNow(), again = now + RewardVideosService::GetIntervalSec(TRAIN) * 1000;
    RewardVideosService::SetWatchTime(TRAIN, now);
    EXPECT_FALSE(RewardVideosService::CanWatchVideo(TRAIN, again - 1));
    // Each kind of video has its own waiting time, so a watched train video does not hold up this
    // one.
    EXPECT_TRUE(RewardVideosService::CanWatchVideo(AdUtil::Type::REFRESH_ORDER, now));
    RewardVideosService::SetWatchTime(TRAIN, again);
    // Takes back only the second watch and returns to the time of the first. Were the time cleared
    // altogether, the check at again - 1 would pass; were it left alone, the one at again would
    // fail.
    RewardVideosService::RestoreTrainLoadTime();
    EXPECT_FALSE(RewardVideosService::CanWatchVideo(TRAIN, again - 1));
    EXPECT_TRUE(RewardVideosService::CanWatchVideo(TRAIN, again));
}

TEST_F(PresentsTest, TheFarmAdvertPaysOnceAnHour) {
    std::vector<bool> changes;
    // Kept in a variable so that the subscription lasts until the end of the test.
    const Subscription listening = FarmCMService::OnAvailableChanged.Subscribe([&](bool on) { changes.push_back(on); });
    // A failed ASSERT leaves only this lambda, not the test, so later checks may fail in its wake.
    const auto watch = [&] {
        ASSERT_TRUE(FarmCMService::IsAvailable());
        int present = 0;
        RewardVideosService::SetWatchTime(AdUtil::Type::FARM_CM, Clock::DeviceNow());
        FarmCMService::ReceiveRewards(Clock::DeviceNow(), {}, [&](int, const PresentDataService* given) {
            // A missing present counts as 0, just like a callback that never came, so both fail
            // the check for 1.
            present = given ? given->GetAmount() : 0;
        });
        // The callback writes into a local of this lambda, so the answer must be in before it is
        // read.
        Settle();
        EXPECT_EQ(present, 1);
    };
    watch();
    // One hour in milliseconds. Update then has to notice that the advert is back, which gives the
    // true between the two false entries in changes.
    Clock::MoveDeviceClock(3600 * 1000);
    FarmCMService::Update(Clock::DeviceNow());
    watch();
    EXPECT_EQ(changes, (std::vector{false, true, false}));

    const auto there = AtTheServer();
    EXPECT_EQ(JsonUtil::ToJson(*CoreDataService::GetEntity()), JsonUtil::ToJson(*there->coreData));
    // Goes through the whole item table and not just the player's items, so one that only a single
    // side holds is found too.
    for (const Master::Item* item : MasterDataManager::Item.GetValues())
        EXPECT_EQ(ItemListService::CountItem(item->id), there->itemList->items.Get(item->id)) << item->id;

    // Sent directly, without asking IsAvailable, because the server has to keep the hour by
    // itself. The clock has not moved since the second watch.
    Net::Api::WatchFarmRewardVideoApi tooSoon;
    tooSoon.watchedAt = Clock::DeviceNow();
    EXPECT_EQ(Send(tooSoon)->apiResponse->httpStatus, 400);
}

TEST_F(PresentsTest, TheServerRefusesALevelThatWasNotEarned) {
    Net::Api::LevelUpApi api;
    api.newLv = CoreDataService::GetLevel() + 1;
    api.levelUpTime = Clock::DeviceNow();
    EXPECT_EQ(Send(api)->apiResponse->httpStatus, 400);
}

TEST_F(PresentsTest, TheServerHandsOutNothingUnpaid) {
    Net::Api::ShopPermanentBuyApi api;
    api.presentType = int(ITEM);
    api.targetId = KnownItems::XP_BOOST;
    api.purchasedAt = Clock::DeviceNow();
    // Whole purchases only: with 25 jewels and a price of 10 this is 2, and the 5 left over cannot
    // pay for a third. It is worked out once beforehand, since these requests go past the client's
    // shop services.
    const int affordable = CoreDataService::GetJewel() / MasterDataManager::Item.FindById(api.targetId)->jewel;
    for (int i = 0; i < affordable; i++) ASSERT_EQ(Send(api)->apiResponse->httpStatus, 200);
    EXPECT_EQ(Send(api)->apiResponse->httpStatus, 400);
}

}  // namespace Olvo
