/*
 * Builds accounts in memory with Farms::Create, moves them through time with Farms::Refresh and
 * compares the resulting records with the master tables. Time is a plain argument in milliseconds,
 * so a test reaches a later day or week by adding Calendar::DAY or Calendar::WEEK to one fixed
 * Monday. The tables have to be loaded before an account is created, which the fixture does ahead
 * of each test. While a test runs, a log message of a kind other than PLAIN counts as a failure
 * too.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "base/Json.h"
#include "base/Log.h"
#include "rules/master/MasterDataManager.h"
#include "rules/records/PresentType.h"
#include "server/MasterDocument.h"
#include "server/farms/Farms.h"
#include "server/farms/Neighbours.h"
#include "server/offers/Calendar.h"

namespace Olvo::Server {

// In UTC this is 15:00 on the 28th. The tests count on it being a Monday: five days later is the
// Saturday they use for the weekly events.
static constexpr int64_t MONDAY = 1766934000000;  // 29 December 2025, midnight in Japan

class FarmsTest : public testing::Test {
protected:
    Subscription listening;

    // The tables are loaded before the subscription starts, so messages from loading don't fail a
    // test.
    void SetUp() override {
        MasterDocument::Load(SOURCE_DIR "/content");
        listening = Log::OnMessage.Subscribe([](Log::Kind kind, const std::string& text) {
            if (kind != Log::Kind::PLAIN) ADD_FAILURE() << text;
        });
    }

    // Each thing on open land of its own, each facility known by its tile.
    static void ExpectInOrder(const UserData::UserData1& farm) {
        // Holds each covered square once. A failed insert below means that two things overlap.
        std::set<std::pair<int, int>> taken;
        const auto& open = farm.farmData->expansion;
        for (const auto& tile : farm.farmData->tiles) {
            // An ASSERT here leaves only this helper; the calling test goes on with its next
            // statement.
            const Master::Deco* deco = MasterDataManager::Deco.FindById(tile->decoId);
            ASSERT_TRUE(deco);
            // A facility record has to exist exactly when the deco has a facility type: a missing
            // record fails, and so does one for plain decoration.
            EXPECT_EQ(farm.facilityList->facilities.Has(tile->facilityId), deco->facilityType != 0);
            // Walks the square footprint row by row. With size 2, i = 3 gives the square at x + 1,
            // y + 1.
            for (int i = 0; i < deco->size * deco->size; i++) {
                const int x = tile->x + i % deco->size, y = tile->y + i / deco->size;
                EXPECT_TRUE(taken.insert({x, y}).second) << deco->id << " at " << x << ", " << y;
                // Land is opened in blocks of 5 by 5, and the id is built from the block's lowest
                // corner. For x = 12, y = 7 the divisions give 10 and 5000, so the id is 1005010.
                const int block = 1000000 + y / 5 * 5000 + x / 5 * 5;
                // A block that the Expansion table doesn't know needs no opening and counts as
                // open land.
                const bool isOpen = !MasterDataManager::Expansion.ContainsKey(block) ||
                                    std::find(open.begin(), open.end(), block) != open.end();
                EXPECT_TRUE(isOpen) << deco->id << " at " << x << ", " << y;
            }
        }
    }
};

TEST_F(FarmsTest, EveryNewAccountIsCompleteAndPlayable) {
    for (Start start : {Start::NEW, Start::GROWN, Start::CROWDED}) {
        const Account account = Farms::Create(123456789, "EN", start, MONDAY);
        ExpectInOrder(*account.farm);
        for (const std::string& text :
             {JsonUtil::ToJson(*account.farm), JsonUtil::ToJson(*account.offers), JsonUtil::ToJson(*account.inbox)}) {
            // The word null anywhere in the text is taken as a record that was never filled in.
            // The failure message shows up to 60 characters before it, and the test for gap < 60
            // keeps the unsigned subtraction from wrapping.
            const size_t gap = text.find("null");
            EXPECT_EQ(gap, std::string::npos)
                << "src/server/farms/Farms.cpp makes no record for " << text.substr(gap < 60 ? 0 : gap - 60, 80);
        }
        EXPECT_GE(account.farm->coreData->lv, 2);
    }
    EXPECT_EQ(Farms::Create(1, "EN", Start::CROWDED, MONDAY).farm->farmData->tiles.size(), 5000u);
}

TEST_F(FarmsTest, ADozenFarmsCanBeVisited) {
    std::set<std::string> names;
    for (int i = 0; i < Neighbours::COUNT; i++) {
        // The account starts out as an ordinary new one; LayFarm then rebuilds it as a neighbour's
        // farm.
        Account account = Farms::Create(Store::FIRST_USER_ID + i, "JA", Start::NEW, MONDAY);
        Neighbours::LayFarm(account, "EN", MONDAY);
        ExpectInOrder(*account.farm);
        EXPECT_GT(account.farm->farmData->tiles.size(), 50u);
        names.insert(account.farm->coreData->name);
    }
    // A set drops repeats, so this holds only if twelve different names were given. The number is
    // written out, so a changed Neighbours::COUNT has to be matched here.
    EXPECT_EQ(names.size(), 12u);
}

TEST_F(FarmsTest, AsksOnlyForWhatTheLevelCanMake) {
    for (int level = 2; level <= MasterDataManager::Level.GetMaxLevel(); level++) {
        Account account = Farms::Create(100000123, "EN", Start::NEW, MONDAY);
        // The orders, quests and wishes from creation were chosen for the starting level. They are
        // emptied below, so that Refresh has to choose again for the level under test.
        Farms::GrantLevel(account, 2, level);
        // Opened by hand, because trains[0] is read at each level of the loop, the lowest
        // included.
        account.farm->stationData->station->unlocked = true;
        account.farm->orderList->orders.clear();
        account.farm->questData->quests.clear();
        account.offers->requestEventData->requestEvent = nullptr;
        // Five days on is a Saturday. The wish event set to null above must exist again after
        // this, since its orders are read below.
        Farms::Refresh(account, MONDAY + 5 * Calendar::DAY);
        std::vector<int> asked;
        for (const auto& order : account.farm->orderList->orders) {
            EXPECT_GT(order->coin, 0);
            for (const auto& item : order->ingredients) asked.push_back(item->itemId);
        }
        // A quest with item id 0 asks for no item and is passed over.
        for (const auto& quest : account.farm->questData->quests)
            if (quest->itemId) asked.push_back(quest->itemId);
        for (const auto& wish : account.offers->requestEventData->requestEvent->orders) asked.push_back(wish->itemId);
        for (const auto& slot : account.farm->stationData->trains[0]->items) asked.push_back(slot->itemId);
        // Without this, the level check below would pass on empty lists.
        EXPECT_GT(asked.size(), 12u);
        for (int itemId : asked) EXPECT_LE(MasterDataManager::Item.FindById(itemId)->unlockLv, level) << itemId;
    }
}

TEST_F(FarmsTest, AVisitKeepsItsBonusListAndEndsWithTheTrueRank) {
    Account account = Farms::Create(100000123, "EN", Start::NEW, MONDAY);
    // A reference into the account, so Refresh has to change this record in place and not put
    // another in its stead.
    UserData::VisitorEventData& visit = *account.offers->visitorEventData;
    const std::string bonus = JsonUtil::ToJson(*visit.visitorEvent->bonusInfo);
    Farms::GrantLevel(account, 2, 15);
    Farms::Refresh(account, MONDAY + Calendar::DAY);
    EXPECT_EQ(JsonUtil::ToJson(*visit.visitorEvent->bonusInfo), bonus);

    *visit.status = {true, 1'000'000, 13};  // as it stood at joining
    // Each week ends with a stored rank that contradicts the points: a million points beside 13,
    // then none beside 1. History is read newest first, so entry 1 is the first week with trophy
    // 1, and entry 0 the second with value 13. The points decide, not the stored rank.
    Farms::Refresh(account, MONDAY + Calendar::WEEK);
    *visit.status = {true, 0, 1};
    Farms::Refresh(account, MONDAY + 2 * Calendar::WEEK);
    ASSERT_EQ(account.own->history.size(), 2u);
    EXPECT_EQ(account.own->history[1]->trophyId, 1);
    EXPECT_EQ(account.own->history[0]->value, 13);
}

TEST_F(FarmsTest, EveryWishEventHasItsStory) {
    for (int week = 0; week < 4; week++) {
        const int64_t saturday = MONDAY + week * Calendar::WEEK + 5 * Calendar::DAY;
        const Account account = Farms::Create(100000123, "EN", Start::NEW, saturday);
        // The event names its story only by group id, so a group without rows in the CharaTalk
        // table would leave it with nothing to tell.
        const int group = account.offers->requestEventData->requestEvent->talkGroupId;
        EXPECT_FALSE(MasterDataManager::CharaTalk.GetByGroupId(group).empty()) << group;
    }
}

TEST_F(FarmsTest, InTurnTheWeeksBringEverythingThatOnlyTheyCanGive) {
    // Pairs of present type and target id, gathered over twelve weeks from both events. One week
    // needn't give everything, but the twelve together must.
    std::set<std::pair<int, int>> given;
    std::set<int> seats;
    for (int week = 0; week < 12; week++) {
        const int64_t saturday = MONDAY + week * Calendar::WEEK + 5 * Calendar::DAY;
        const Account account = Farms::Create(100000123, "EN", Start::NEW, saturday);
        const UserData::UserData2& offers = *account.offers;
        for (const auto& reward : offers.requestEventData->requestEvent->rewards)
            given.insert({reward->presentType, reward->targetId});
        for (const auto& reward : offers.visitorEventData->visitorEvent->rewards)
            given.insert({reward->presentType, reward->targetId});
        // Only decos linked to a character are counted as seats, and the set ignores one that is
        // offered again in a later week.
        for (const auto& offer : offers.limitedShopData->limitedShopList)
            if (offer->presentType == int(PresentType::DECO))
                if (!MasterDataManager::Deco.FindById(offer->targetId)->linkChara.empty())
                    seats.insert(offer->targetId);

        // A base id of 0 marks a week without a deco bonus, and its list must be empty. Otherwise
        // there are six decos, three of them unlocked by level 4, so that beginners can use half.
        const auto& bonus = offers.decoBonusData->items;
        const auto forBeginners = std::ranges::count_if(
            bonus, [](const auto& item) { return MasterDataManager::Deco.FindById(item->decoId)->unlockLv <= 4; });
        EXPECT_EQ(bonus.size(), offers.decoBonusData->decoBonusBase->id ? 6u : 0u);
        EXPECT_EQ(size_t(forBeginners), bonus.size() / 2);
    }
    for (const int title : {8, 9, 10, 11, 12})
        EXPECT_TRUE(given.contains(std::pair(int(PresentType::NICKNAME), title))) << title;
    for (int icon = 10; icon <= 20; icon++)
        EXPECT_TRUE(given.contains(std::pair(int(PresentType::PROFILE_ICON), icon))) << icon;
    EXPECT_EQ(seats.size(), 3u);
}

TEST_F(FarmsTest, TheSameMomentBringsTheSameOffers) {
    // Makes a fresh account on each call, so equal texts come from equal arguments and not from
    // kept state.
    const auto offers = [](int userId, int64_t now) {
        const Account account = Farms::Create(userId, "EN", Start::GROWN, now);
        return JsonUtil::ToJson(*account.farm->orderList) + JsonUtil::ToJson(*account.offers->dailyShopData);
    };
    // The offers depend on the user and the day. One second later they are the same; another user
    // id or the next day changes them.
    EXPECT_EQ(offers(100000200, MONDAY), offers(100000200, MONDAY + 1000));
    EXPECT_NE(offers(100000200, MONDAY), offers(100000201, MONDAY));
    EXPECT_NE(offers(100000200, MONDAY), offers(100000200, MONDAY + Calendar::DAY));
}

TEST_F(FarmsTest, TomorrowsGoodsComeAsAnnounced) {
    Account account = Farms::Create(100000200, "EN", Start::GROWN, MONDAY);
    // Kept as text before any refresh, because the list of the next day's goods moves on when the
    // day turns.
    const std::string announced = JsonUtil::ToJson(*account.offers->dailyShopData->nextDailyShopItems[3]);
    account.offers->dailyShopData->dailyShopItems[3]->purchasedAt = MONDAY + 5;
    // A refresh within the same day must not restock the shelf, or the purchase mark would be lost
    // and the good could be bought again.
    Farms::Refresh(account, MONDAY + 10);
    EXPECT_EQ(account.offers->dailyShopData->dailyShopItems[3]->purchasedAt, MONDAY + 5);
    Farms::Refresh(account, MONDAY + Calendar::DAY);
    // The whole record is compared, so the new good must also come without the mark set on its
    // predecessor.
    EXPECT_EQ(JsonUtil::ToJson(*account.offers->dailyShopData->dailyShopItems[3]), announced);
}

}  // namespace Olvo::Server
