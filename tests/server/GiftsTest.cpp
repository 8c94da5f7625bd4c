/*
 * Claims login bonuses, receives presents and changes costumes through the game's services, then
 * checks that client and server agree on the outcome. Requests are answered only while frames run,
 * so each action needs a Settle before its effect is read. Days pass by moving the device clock,
 * and a fresh StartClient with a login shows what lasts beyond the client's memory.
 */
#include "GameClient.h"
#include "rules/api/InboxMessages.h"
#include "rules/boxes/InboxService.h"
#include "rules/boxes/LoginBonusService.h"
#include "rules/collections/AlbumListService.h"
#include "rules/collections/CostumeListService.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

// Presents and keepsakes with the game's own services against a real server.
class GiftsTest : public GameClientTest {
protected:
    GiftsTest() : GameClientTest({"--start", "grown"}) {}

    void SetUp() override {
        ApiConstants::NETWORK_TRACE_LOG = false;
        // An error that reaches this handler fails the test, so even a claim that isn't accepted
        // must not end here.
        NetworkManagerHandler::Init(
            {[](const ApiResponseError& error) { ADD_FAILURE() << error.messageKey; }, nullptr});
        LogIn();
    }

    // The callback writes to a local variable, so the requests have to be settled before this
    // returns.
    static bool Claim(int day) {
        bool isAccepted = false;
        LoginBonusService::ReceiveLoginBonus(
            day, 1, [&] { isAccepted = true; }, [](int) { return true; });
        Settle();
        return isAccepted;
    }
};

TEST_F(GiftsTest, BothSidesTurnTheDayAtTheSameMoment) {
    const auto due = LoginBonusService::GetUnreceivedLoginBonus();
    ASSERT_EQ(due.size(), 1u);
    ASSERT_TRUE(Claim(1));
    EXPECT_TRUE(LoginBonusService::GetUnreceivedLoginBonus().empty()) << "also before the next login";
    EXPECT_FALSE(Claim(2));

    constexpr int64_t DAY = LoginBonusService::MILLI_SECONDS_PER_DAY, MINUTE = 60'000;
    // The day turns at a multiple of 24 hours after the bonus's start time, not at the login. If 5
    // hours of the current day have gone, 19 remain.
    const int64_t untilTurn = DAY - (Clock::DeviceNow() - due[0]->startTime) % DAY;
    // Stops one minute short of the turn, where even a new login must not make the next bonus due.
    Clock::MoveDeviceClock(untilTurn - MINUTE);
    LogIn();
    EXPECT_TRUE(LoginBonusService::GetUnreceivedLoginBonus().empty());
    EXPECT_FALSE(Claim(2));

    Clock::MoveDeviceClock(MINUTE);
    // Takes the place of a login here: the new day has to show without one.
    LoginBonusService::ShowLoginBonuses({1}, nullptr);
    Settle();
    ASSERT_EQ(LoginBonusService::GetUnreceivedLoginBonus().size(), 1u);
    // Days can't be skipped: bonus 3 is refused while bonus 2 is still due.
    EXPECT_FALSE(Claim(3));
    EXPECT_TRUE(Claim(2));
    InboxService::ForceRefresh();
    Settle();
    // The two claimed bonuses lie in the inbox beside the two from the start, which makes 4.
    EXPECT_EQ(InboxService::InboxList().size(), 4u) << "two waited at the start";

    Net::Api::InboxShowApi page;
    page.count = 2;
    // Offset counts from 0, so of four entries only the last is left, although the page has room
    // for two.
    page.offset = 3;
    const auto rest = Send(page)->responseObject->inboxData->details;
    ASSERT_EQ(rest.size(), 1u);
    EXPECT_EQ(rest[0]->id, InboxService::InboxList()[3]->id);
}

TEST_F(GiftsTest, WhatWasTakenWornAndSeenOutlastsALogin) {
    ASSERT_TRUE(Claim(1));
    InboxService::ForceRefresh();
    Settle();
    // Read after the claim but before receiving, so the difference of 250 below comes from the
    // presents alone.
    const int coins = CoreDataService::GetEntity()->coin;
    InboxService::Receive(InboxService::CreateAllInboxDetail(), {}, nullptr);
    AlbumListService::Check(3);
    CostumeListService::SetCostume(1, {101});
    EXPECT_FALSE(CostumeListService::IsSelected(101)) << "not before the server has agreed";
    Settle();
    // Id and time of receipt together, so a login that changed either would show.
    const auto historyIds = [] {
        std::vector<std::pair<int, int64_t>> ids;
        for (const auto& entry : InboxService::InboxHistoryList()) ids.emplace_back(entry->id, entry->receivedAt);
        return ids;
    };
    const auto history = historyIds();
    EXPECT_EQ(history.size(), 2u);

    StartClient();
    LogIn();
    EXPECT_EQ(CoreDataService::GetEntity()->coin, coins + 250);
    EXPECT_EQ(historyIds(), history);
    // Of three presents two went into the history. The box stays behind, because receiving
    // everything at once leaves it out.
    ASSERT_EQ(InboxService::InboxList().size(), 1u);
    EXPECT_EQ(InboxService::InboxList()[0]->presentType, int(PresentType::BOX));
    EXPECT_FALSE(AlbumListService::HasNew());
    EXPECT_TRUE(CostumeListService::IsSelected(101));
    EXPECT_FALSE(CostumeListService::IsSelected(100));
    // Costume 101 took the place of 100, while 200, which the call didn't touch, stays selected.
    EXPECT_TRUE(CostumeListService::IsSelected(200));
}

}  // namespace Olvo
