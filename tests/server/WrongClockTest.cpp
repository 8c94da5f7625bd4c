// Farms that were played on a day with a wrong clock, and then on the right one.

#include <gtest/gtest.h>

#include <algorithm>

#include "base/Json.h"
#include "rules/master/MasterDataManager.h"
#include "rules/records/PresentType.h"
#include "server/MasterDocument.h"
#include "server/farms/Farms.h"
#include "server/farms/Waits.h"
#include "server/offers/Calendar.h"

namespace Olvo::Server {

using Calendar::DAY, Calendar::WEEK;

static constexpr int64_t MINUTE = 60 * 1000;
static constexpr int64_t FRIDAY = 1766934000000 + 4 * DAY + 12 * Calendar::HOUR;  // both events of the week are known

class WrongClockTest : public testing::Test {
protected:
    void SetUp() override { MasterDocument::Load(SOURCE_DIR "/content"); }
    static Account Grown() { return Farms::Create(100000123, "EN", Start::GROWN, FRIDAY); }
    static Rec<UserData::SpecialItemStatus> Boost(int64_t start, int minutes) {
        return Rec<UserData::SpecialItemStatus>::New(
            UserData::SpecialItemStatus{start + minutes * MINUTE, 92001, start, true});
    }
};

TEST_F(WrongClockTest, NoWaitHasMoreLeftThanWhenTheFarmWasLastPlayed) {
    constexpr int BAKERY = 1040001;
    const int64_t ahead = FRIDAY + 365 * DAY, now = FRIDAY;
    Account account = Grown();
    UserData::UserData1& farm = *account.farm;
    OwnState& own = *account.own;
    auto& fields = farm.facilityList->facilities;
    const auto field = fields[1] = Rec<UserData::FacilityData>::New();
    const auto site = fields[2] = Rec<UserData::FacilityData>::New();
    const auto bakery = fields.Get(BAKERY);
    ASSERT_TRUE(bakery);
    const auto work = [](int64_t start, int64_t end) {
        return Rec<UserData::FacilitySlotData>::New(UserData::FacilitySlotData{400000, start, end});
    };
    const auto set = [&] {
        field->cropStartTime = site->buildStartTime = ahead;
        field->cropEndTime = ahead + 10 * MINUTE;
        site->buildEndTime = ahead + 3 * MINUTE;  // paid for
        bakery->slots = {work(ahead, ahead + 10 * MINUTE), work(ahead + 10 * MINUTE, ahead + 20 * MINUTE)};
        UserData::OrderData& order = *farm.orderList->orders[0];
        order.lockStartTime = farm.questData->quests[0]->lockStartTime = ahead;
        order.lockEndTime = farm.questData->quests[0]->lockEndTime = ahead + 10 * MINUTE;
        farm.stationData->trains[0]->departureTime = ahead;
        farm.stationData->trains[0]->arrivalTime = ahead + 10 * MINUTE;
        farm.stationData->station->unlockTime = own.fishingEnd = ahead + 10 * MINUTE;
        account.offers->rewardVideoData->orderRefresh =
            account.offers->loginBonusData->loginBonuses[0]->lastReceivedAt = ahead;
    };
    auto& boosts = farm.specialItemStatusData->statusList;
    const auto boost = boosts[92001] = Boost(now + DAY, 30), running = boosts[92002] = Boost(now - MINUTE, 30);

    for (const int64_t minutesPlayed : {0, 4}) {
        set();
        own.playedAt = minutesPlayed ? ahead + minutesPlayed * MINUTE : 0;  // 0: a farm of an earlier version
        Waits::SetRight(account, now);
        const int64_t end = now + (10 - minutesPlayed) * MINUTE;
        EXPECT_EQ(field->cropEndTime, end);
        EXPECT_EQ(site->buildEndTime, now + (3 - minutesPlayed) * MINUTE);
        EXPECT_EQ(bakery->slots[0]->endTime, end);
        EXPECT_EQ(bakery->slots[1]->startTime, end);
        EXPECT_EQ(bakery->slots[1]->endTime, end + 10 * MINUTE);
        EXPECT_EQ(farm.orderList->orders[0]->lockEndTime, end);
        EXPECT_EQ(farm.questData->quests[0]->lockEndTime, end);
        EXPECT_EQ(farm.stationData->trains[0]->arrivalTime, end);
        const auto left = [now](int64_t until) { return until - now; };
        EXPECT_LE(left(farm.stationData->station->unlockTime),
                  MasterDataManager::Setting.GetIntValue("station_repare_sec") * int64_t(1000));
        EXPECT_LE(left(own.fishingEnd),
                  MasterDataManager::Setting.GetIntValue("nikakudori_interval_sec") * int64_t(1000));
        EXPECT_EQ(account.offers->rewardVideoData->orderRefresh, now);
        EXPECT_EQ(account.offers->loginBonusData->loginBonuses[0]->lastReceivedAt, now);
    }
    EXPECT_EQ(boost->endTime, now + 30 * MINUTE);
    EXPECT_EQ(running->endTime, now + 29 * MINUTE);

    const std::string right = JsonUtil::ToJson(farm);
    Waits::SetRight(account, now + MINUTE);
    EXPECT_EQ(JsonUtil::ToJson(farm), right) << "what runs is left alone";

    set();
    own.playedAt = ahead + 25 * MINUTE;  // all is baked
    Waits::SetRight(account, now);
    EXPECT_LE(bakery->slots[0]->endTime, bakery->slots[1]->startTime) << "they would change places on the shelf";
}

// A laptop starts with a wrong clock, the game logs in, and the network puts the clock right.
TEST_F(WrongClockTest, WhatBeganAfterTheClockWasPutRightCountsFromThen) {
    for (const int64_t ahead : {2 * Calendar::HOUR, 365 * DAY}) {
        Account account = Grown();
        const int64_t played = FRIDAY, game = played + ahead, now = played + 5 * MINUTE;
        auto& fields = account.farm->facilityList->facilities;
        const auto before = fields[1] = Rec<UserData::FacilityData>::New();
        const auto after = fields[2] = Rec<UserData::FacilityData>::New();
        before->cropStartTime = played - DAY;
        before->cropEndTime = played + DAY;
        after->cropStartTime = game - MINUTE;
        after->cropEndTime = game + 3 * MINUTE;
        const auto boost = account.farm->specialItemStatusData->statusList[92001] = Boost(game - 10 * MINUTE, 30);

        Waits::NoteClock(*account.own, game, played);
        Waits::SetRight(account, now);
        EXPECT_EQ(before->cropEndTime, played + DAY);
        EXPECT_EQ(after->cropEndTime, played + 3 * MINUTE);
        EXPECT_EQ(boost->endTime, played + 20 * MINUTE);
    }
}

TEST_F(WrongClockTest, WhatWasRipeAtTheLastMessageStaysRipe) {
    Account account = Grown();
    const auto field = account.farm->facilityList->facilities[1] = Rec<UserData::FacilityData>::New();
    field->cropStartTime = account.own->playedAt = FRIDAY;
    field->cropEndTime = FRIDAY + MINUTE;
    Waits::NoteClock(*account.own, FRIDAY + 2 * MINUTE, FRIDAY + 2 * MINUTE);
    const int64_t now = FRIDAY - 2 * Calendar::HOUR;
    Waits::SetRight(account, now);
    EXPECT_LE(field->cropEndTime, now);
}

TEST_F(WrongClockTest, ABoostOutlivesALoginWhoseClockIsBehind) {
    Account account = Grown();
    const auto boost = account.farm->specialItemStatusData->statusList[92001] = Boost(FRIDAY, 30);
    Waits::SetRight(account, FRIDAY - 2 * Calendar::HOUR);
    EXPECT_LE(boost->startTime, FRIDAY - 2 * Calendar::HOUR) << "it runs meanwhile";
    EXPECT_EQ(boost->endTime, FRIDAY + 30 * MINUTE);
}

TEST_F(WrongClockTest, EventsKeepTheirPointsAndPayOnce) {
    const auto reached = [](const Account& one) {
        const UserData::UserData2& offers = *one.offers;
        std::string text = JsonUtil::ToJson(*offers.visitorEventData->status) +
                           JsonUtil::ToJson(*offers.requestEventData->requestEvent->status);
        for (const int32_t no : offers.visitorEventData->visitorEvent->receivedRewards) text += TextOf(" ", no);
        const UserData::LoginBonus& firstWeek = *offers.loginBonusData->loginBonuses[0];
        text += TextOf(" ", firstWeek.receivedCount, " of ", firstWeek.loginBonusItems.size());
        return text;
    };
    const auto thanksOf = [](const Account& one) {
        int jewels = 0;
        for (const auto& present : one.inbox->inboxData->details)
            if (present->presentType == int(PresentType::JEWEL_FREE)) jewels += present->presentCount;
        return jewels;
    };
    const auto makeBusy = [] {
        Account one = Grown();
        UserData::UserData2& offers = *one.offers;
        *offers.visitorEventData->status = {true, 40, 5};
        offers.visitorEventData->visitorEvent->receivedRewards = {1, 2};
        *offers.requestEventData->requestEvent->status = {30, 2};
        offers.loginBonusData->loginBonuses[0]->receivedCount = 3;
        return one;
    };
    int thanks = 0;
    for (const int days : {0, 1, 7, 365, -1, -7, -365}) {
        Account one = makeBusy();
        const std::string before = reached(one);
        for (int i = 0; i < 2; i++) {
            Farms::Refresh(one, FRIDAY + days * DAY);
            Farms::Refresh(one, FRIDAY + i);
            EXPECT_EQ(reached(one), before) << days;
        }
        Farms::Refresh(one, FRIDAY + WEEK);
        EXPECT_EQ(one.offers->visitorEventData->status->point, 0) << "the next guest";
        EXPECT_EQ(one.own->history.size(), 1u);
        if (days == 0) thanks = thanksOf(one);
        EXPECT_EQ(thanksOf(one), thanks) << days;

        Account away = makeBusy();  // and not played again before the guest had left
        Farms::Refresh(away, FRIDAY + days * DAY);
        Farms::Refresh(away, FRIDAY + WEEK);
        EXPECT_EQ(away.own->history.size(), 1u) << days;
        EXPECT_EQ(thanksOf(away), thanks) << days;
    }
    EXPECT_GT(thanks, 0);
}

TEST_F(WrongClockTest, TheEventsOfAYearAgoAreForgotten) {
    Account account = Grown();
    const auto firstWeek = account.offers->loginBonusData->loginBonuses[0];
    firstWeek->receivedCount = 7;
    for (int week = 1; week <= 52; week++) {
        account.offers->visitorEventData->status->initialized = true;
        Farms::Refresh(account, FRIDAY + week * WEEK);
    }
    EXPECT_LE(account.own->weeks.Size(), 20u);
    EXPECT_TRUE(account.own->weeks.Has(account.offers->visitorEventData->visitorEvent->id - 1));
    auto& bonuses = account.offers->loginBonusData->loginBonuses;
    EXPECT_LE(bonuses.size(), 6u);
    const int64_t inTheYear2000 = FRIDAY - 26 * 365 * DAY;  // the clock's battery is empty
    Farms::Refresh(account, inTheYear2000);
    const auto isFirst = [id = firstWeek->id](const auto& bonus) { return bonus->id == id; };
    const auto found = std::ranges::find_if(bonuses, isFirst);
    ASSERT_NE(found, bonuses.end());
    EXPECT_EQ((*found)->receivedCount, 7) << "it is given once";
}

}  // namespace Olvo::Server
