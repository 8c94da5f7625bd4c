/*
 * Runs the rules for presents, login bonuses, albums, the character book and campaigns on the real
 * content, with a simulated clock and no server. Services put their requests into Sent, where they
 * stay until a test answers them, so a test can look at the state before and after a reply. SetUp
 * builds this in order: clock, master data, rules, network, then login and inbox.
 */
#include <gtest/gtest.h>

#include "../Sent.h"
#include "base/Clock.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/boxes/InboxWaits.h"
#include "rules/boxes/LoginBonusService.h"
#include "rules/collections/AlbumListService.h"
#include "rules/collections/CharaBookService.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"
#include "rules/orders/BonusCampaignService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/player/WarehouseService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

class GiftRules : public testing::Test {
protected:
    // NOW is a whole number of days, so adding hours to it gives that hour of the day in UTC.
    static constexpr int64_t HOUR = 3600'000, DAY = 24 * HOUR, NOW = 20'000 * DAY;
    static constexpr int WHEAT = 100000;

    void SetUp() override {
        Clock::Simulate(NOW);
        MasterFiles::SetFolder(SOURCE_DIR "/content");
        LanguageManager::Init(Lang::EN);
        ASSERT_TRUE(MasterDataManager::LoadAllFromJson());
        StartRules();
        ApiHandler::SetInstance(std::make_unique<Sent>());
        LogIn(4);
        // The service works on the same record that Deliver goes on filling, so entries a test
        // adds later are seen without another login.
        UserGameDataService::SetGameData(box);
    }

    static void LogIn(int level) {
        const auto farm = Rec<UserData::UserData1>::New();
        farm->coreData = Rec<UserData::CoreData>::New();
        farm->coreData->lv = level;
        farm->coreData->warehouseId = 1;
        UserGameDataService::SetUserData1(farm);
    }

    // Ids count up from 1 in each test, as the fixture is made anew; the expected lists below name
    // entries by the order in which they were delivered.
    void Deliver(PresentType type, int code, int count) {
        const auto entry = Rec<UserData::Inbox>::New();
        entry->id = ++lastId;
        entry->presentType = int(type);
        entry->presentCode = code;
        entry->presentCount = count;
        box->inboxData->details.push_back(entry);
    }

    static std::vector<int> Ids(const InboxService::Entries& entries) {
        std::vector<int> ids;
        for (const auto& entry : entries) ids.push_back(entry->id);
        return ids;
    }

    const Rec<UserData::GameData> box = Rec<UserData::GameData>::New();
    int lastId = 0;
};

TEST_F(GiftRules, WhatDoesNotFitStaysAndTheRestHeadsTheHistory) {
    // With 99 entries already there, the two that are taken make 101, which shows the cut to 100.
    for (int i = 0; i < 99; i++) box->inboxHistoryData->histories.push_back(Rec<UserData::Inbox>::New());
    Deliver(PresentType::ITEM, WHEAT, 5);
    // One more than fits: 5 from the first entry and capacity - 4 from this one make capacity + 1.
    // The entry stays whole instead of being taken in part.
    Deliver(PresentType::ITEM, WHEAT, WarehouseService::GetItemCapacity() - 4);
    Deliver(PresentType::BOX, 1, 1);
    Deliver(PresentType::COIN, 0, 30);
    const auto detail = InboxService::CreateAllInboxDetail();
    EXPECT_EQ(detail.errorKey, "popup_inbox_warning_max_type2_item");

    // Making the wait sends the request. The wheat is counted at once, but the entries leave the
    // inbox when the reply comes.
    const WaitForReceiveInboxItem receipt(detail, {});
    EXPECT_EQ(ItemListService::CountItem(WHEAT), 5);
    EXPECT_EQ(InboxService::InboxList().size(), 4u) << "until the reply";
    Sent::Answer("{}");
    EXPECT_FALSE(receipt.KeepWaiting());
    EXPECT_EQ(Ids(InboxService::InboxList()), std::vector({2, 3}));
    const auto& history = InboxService::InboxHistoryList();
    ASSERT_EQ(history.size(), 100u);
    // What was taken goes to the front of the history in the order of delivery; 2 did not fit and
    // 3 is a box, so both stay.
    EXPECT_EQ(Ids({history[0], history[1]}), std::vector({1, 4}));
    EXPECT_EQ(history[1]->receivedAt, NOW);
}

// The list ends at entry 100 of the 150, and equal presents are merged into one amount. Leaving
// the rest for the next time is no error.
TEST_F(GiftRules, AHundredAreTakenAtOnce) {
    for (int i = 0; i < 150; i++) Deliver(PresentType::COIN, 0, 1);
    const auto detail = InboxService::CreateAllInboxDetail();
    EXPECT_EQ(detail.successList.back()->id, 100);
    ASSERT_EQ(detail.presentDataList.size(), 1u);
    EXPECT_EQ(detail.presentDataList[0].presentAmount, 100);
    EXPECT_EQ(detail.errorKey, "");
}

TEST_F(GiftRules, ARefreshNeverEmptiesTheBoxAndEntriesAreKnownAfterIt) {
    Deliver(PresentType::COIN, 0, 30);
    const auto detail = InboxService::CreateAllInboxDetail();
    // One millisecond short of the five minutes between refreshes; the next call reaches them but
    // is paused.
    InboxService::Update(NOW + 299'999);
    InboxService::SetUpdatePaused(true);
    InboxService::Update(NOW + 300'000);
    ASSERT_TRUE(Sent::calls.empty());

    InboxService::SetUpdatePaused(false);
    Clock::MoveDeviceClock(300'000);
    // Two frames make one request, since the first is still waiting for its reply. Until then the
    // old entries stay, though the cache counts as outdated.
    for (int frame = 0; frame < 2; frame++) InboxService::Update(Clock::DeviceNow());
    ASSERT_EQ(Sent::calls.size(), 1u);
    EXPECT_FALSE(InboxService::IsInboxCache());
    EXPECT_EQ(InboxService::InboxList().size(), 1u);
    Sent::Answer(R"({"inboxData":{"details":[{"id":1},{"id":7},{"id":8,"deliveredAt":5},{"id":1,"type":2}]}})");
    EXPECT_TRUE(InboxService::IsInboxCache());
    // Entry 8 has a delivery time and goes first; the others, without one, keep the order of the
    // reply.
    EXPECT_EQ(Ids(InboxService::InboxList()), std::vector({8, 1, 7, 1}));

    // The detail was made before the refresh, so its entry is no longer the object in the list.
    // The match is made by id and type, which spares the second entry with id 1.
    InboxService::Receive(detail, {}, nullptr);
    Sent::Answer("{}");
    EXPECT_EQ(Ids(InboxService::InboxList()), std::vector({8, 7, 1})) << "the one of another kind stays";
}

// At level 1 there are no requests, so each wait has to end by itself. Receiving still empties the
// inbox, and the login bonus still calls what comes next; otherwise the game would stand still.
TEST_F(GiftRules, WithoutRepliesEveryWaitEndsAndNothingIsLost) {
    Deliver(PresentType::COIN, 0, 30);
    LogIn(1);  // the first day sends nothing
    InboxService::Update(NOW + DAY);
    EXPECT_FALSE(WaitForShowInbox(100, 0, Blocker::NONE).KeepWaiting());
    EXPECT_FALSE(WaitForShowInboxHistory(100, 0).KeepWaiting());
    EXPECT_EQ(InboxService::InboxList().size(), 1u);
    EXPECT_FALSE(WaitForReceiveInboxItem(InboxService::CreateAllInboxDetail(), {}).KeepWaiting());
    EXPECT_TRUE(InboxService::InboxList().empty());
    bool wentOn = false;
    LoginBonusService::ShowLoginBonuses({1}, [&] { wentOn = true; });
    EXPECT_TRUE(wentOn);
    EXPECT_TRUE(Sent::calls.empty());
}

TEST_F(GiftRules, ALoginBonusDayTurnsAtTheHourOfItsStart) {
    UserData::LoginBonus bonus;
    // Starts at 15:00 and 900 ms. The day turns at the full hour, and the 900 ms matter for the
    // very first start alone.
    bonus.startTime = NOW - 5 * DAY + 15 * HOUR + 900;
    bonus.endTime = NOW + 3 * DAY;
    // The two empty items are here for their number: after two have been received nothing is left.
    bonus.loginBonusItems = {nullptr, nullptr};
    // Received at 16:00, the next is due at 15:00 the day after and not a millisecond sooner;
    // received at 14:00, it is due an hour later. The end time itself still counts.
    const struct {
        int64_t last, now;
        int received;
        bool isDue;
    } cases[] = {
        {0, bonus.startTime - 1, 0, false},
        {0, bonus.startTime, 0, true},
        {NOW + 16 * HOUR, NOW + DAY + 15 * HOUR - 1, 1, false},
        {NOW + 16 * HOUR, NOW + DAY + 15 * HOUR, 1, true},
        {NOW + 14 * HOUR, NOW + 15 * HOUR, 1, true},
        {NOW + 15 * HOUR, NOW + 23 * HOUR, 1, false},
        {NOW, bonus.endTime, 1, true},
        {NOW, bonus.endTime + 1, 1, false},
        {NOW, bonus.endTime, 2, false},
    };
    for (const auto& one : cases) {
        bonus.lastReceivedAt = one.last;
        bonus.receivedCount = one.received;
        EXPECT_EQ(LoginBonusService::IsUnreceived(bonus, one.now), one.isDue) << "case " << &one - cases;
    }
}

TEST_F(GiftRules, TheAlbumTellsOnceOfANewPageAndOnceOfTheLastOneSeen) {
    std::vector<bool> told;
    AlbumListService::OnHasNewChanged.Always([&](bool hasNew) { told.push_back(hasNew); });
    EXPECT_TRUE(AlbumListService::HasNew());
    // Looking at the album reports false and sends the check. Of the two levels that follow, one
    // report of true is expected, and no second request.
    AlbumListService::Check(1);
    for (int level : {5, 6}) CoreDataService::OnLevelChanged.Raise(level);
    EXPECT_EQ(told, std::vector({false, true}));
    EXPECT_EQ(Sent::actions, std::vector<std::string>({"album-check"}));
}

TEST_F(GiftRules, TheBookOpensForWhoWasMet) {
    UserGameDataService::SetUserData2(nullptr);
    const auto isOpen = [](int id) {
        // Takes the row by position, which works as long as the rows asked for have ids running
        // from 1 without a gap.
        return CharaBookService::IsUnLocked(*MasterDataManager::CharaBook.GetValues()[id - 1]);
    };
    EXPECT_TRUE(isOpen(1));
    EXPECT_FALSE(isOpen(6));
    EXPECT_FALSE(isOpen(11));
    // Meeting the visitor of event 2 opens entry 11 at once, and 10 stays closed.
    VisitorEventService::OnEventStart.Raise(2);
    EXPECT_TRUE(isOpen(11));
    EXPECT_FALSE(isOpen(10));

    // A character without a matching row counts as locked instead of failing.
    Master::CharaBook stranger;
    stranger.charaType = CharaBookService::TYPE_EXPANSION;
    stranger.charaId = 99;
    EXPECT_FALSE(CharaBookService::IsUnLocked(stranger));
}

TEST_F(GiftRules, AnUnknownCampaignWarnsOnceAndIsNone) {
    int warnings = 0;
    Log::SetEnabled(true);
    Log::OnMessage.Always([&](Log::Kind, const std::string& text) { warnings += text.starts_with("Invalid bonus"); });
    // The kind 9 is unknown. Three questions are asked about the campaign, and together they may
    // warn one time.
    BonusCampaignService::SetEntity(Rec<UserData::BonusCampaign>::New(UserData::BonusCampaign{1, 9, 0, NEVER}));
    EXPECT_FALSE(BonusCampaignService::GetBonusTypeValue(NOW).isOrderBonus);
    EXPECT_EQ(BonusCampaignService::GetCurrentBonusType(), 0);
    EXPECT_FALSE(BonusCampaignService::IsNew());
    EXPECT_EQ(warnings, 1);
}

}  // namespace Olvo
