// Fishing with the game's own services, against a server that plays each log again.

#include <set>

#include "GameClient.h"
#include "rules/api/AccountMessages.h"
#include "rules/fishing/FishingService.h"
#include "rules/fishing/NikakudoriService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

// Offers two ways to play. Play goes through FishingService as the game does, while StartByHand
// and EndByHand send the messages directly, so that a test can send logs the game itself would not
// produce.
class FishingTest : public GameClientTest {
protected:
    using PlayLog = Net::Api::NikakudoriPlayLog;
    static constexpr int64_t MINUTE = 60'000;

    explicit FishingTest(const char* start = "grown") : GameClientTest({"--start", start}) {}

    void SetUp() override {
        ApiConstants::NETWORK_TRACE_LOG = false;
        NetworkManagerHandler::Init({[](const ApiResponseError&) { ADD_FAILURE() << "refused"; }, nullptr});
        ComeBack();
    }

    // Runs at least 80 frames, about 1.3 seconds of game time, and then on until the queue is
    // idle. It hides the Settle of the base class here, but ExpectServerAgrees still uses that
    // one, as neither is virtual.
    static void Settle() {
        for (int i = 0; i < 80 || !NetworkManager::IsIdle(); i++) Frame();
    }

    // Plays the game that was just started, at most so many pairs, and settles it.
    static void Play(int pairs, int64_t lasting = 0) {
        // The reply to the start has to be in before the game can be created from it.
        Settle();
        const auto game = FishingService::CreateGameService();
        ASSERT_TRUE(game);
        Take(*game, pairs);
        // Lets time pass between the last pair and the result, for games that outlast something.
        Clock::MoveDeviceClock(lasting);
        FishingService::CreateResult()->Receive({}, nullptr);
        Settle();
    }

    // Picks pairs until enough are taken or none is left, so the result can be shorter than asked
    // for. The log keeps the order of play, which matters because one pair may free the next.
    static std::vector<PlayLog> Take(NikakudoriService& game, int pairs) {
        std::vector<PlayLog> taken;
        while (int(taken.size()) < pairs && game.FindPair().first) {
            const auto [first, second] = game.FindPair();
            first->Select();
            second->Select();
            taken.push_back({first->ToStageDataIndex(), 1, second->ToStageDataIndex(), 1});
        }
        return taken;
    }

    // Gives null when the server refuses, which is how the tests see that a wait or a level is in
    // the way.
    Rec<Net::Api::NikakudoriStartApiResponse> StartByHand() {
        Net::Api::NikakudoriStartApi start;
        start.startedAt = Clock::DeviceNow();
        const auto api = Send(start);
        return api->apiResponse->IsSuccess() ? api->responseObject : nullptr;
    }

    // Plays the stage locally from the same table and returns the log of it. The limit of 48 pairs
    // stands for 96 tiles, with indexes 0 to 95.
    static std::vector<PlayLog> Solve(int stageId) {
        const auto& data = MasterDataManager::NikakudoriStageData.FindById(stageId)->data;
        return Take(*NikakudoriService::Create(1, std::vector<int>(data.begin(), data.end())), 48);
    }

    // Always claims a cleared stage and all points.
    bool EndByHand(int sessionId, const std::vector<PlayLog>& pairs) {
        // The claims are the same whatever pairs are passed in, so the log alone can make the
        // difference between accepted and refused.
        Net::Api::NikakudoriEndApi end;
        end.cleared = true;
        end.fishPoint = 48;
        end.nikakudoriSessionId = sessionId;
        end.log = Rec<Net::Api::NikakudoriLogData>::New();
        end.log->s = end.log->e = Clock::DeviceNow();
        for (const PlayLog& pair : pairs) end.log->logs.push_back(Rec<PlayLog>::New(pair));
        return Send(end)->apiResponse->IsSuccess();
    }

    Rec<UserData::UserData1> There() { return Send(Net::Api::ShowUserData1Api())->responseObject->userData1; }
};

TEST_F(FishingTest, AfterAGameOneWaitsOrPaysOrWatches) {
    const int jewels = CoreDataService::GetJewel();
    FishingService::StartGame(nullptr);
    Play(48);
    EXPECT_EQ(FishingService::GetPoint(), 8);
    EXPECT_TRUE(StartByHand().IsNull());

    // A new login drops what the client held in memory, so the wait read below has outlasted it.
    ComeBack();
    int64_t left = 0;
    FishingService::GetLockTime([&](FishingService::LockTime wait) { left = wait.end - Clock::DeviceNow(); });
    Settle();
    EXPECT_NEAR(double(left), 30 * MINUTE, MINUTE);
    FishingService::StartGameByJewel(nullptr);
    Play(5);
    const int paid = jewels - CoreDataService::GetJewel();
    EXPECT_GT(paid, 0);

    FishingService::StartGameByVideo(Clock::DeviceNow(), nullptr);
    Play(1);
    // Half an hour is the whole wait, so the start by jewel that follows must cost nothing and the
    // sum paid stays as it was.
    Clock::MoveDeviceClock(30 * MINUTE);
    FishingService::StartGameByJewel(nullptr);  // the wait has ended meanwhile
    Play(4);
    EXPECT_EQ(jewels - CoreDataService::GetJewel(), paid);
    // The four games in order: 48 pairs gave 8 points, 5 gave 2, 1 gave 1 and 4 gave 2, which
    // makes 13.
    EXPECT_EQ(FishingService::GetPoint(), 8 + 2 + 1 + 2);
    ExpectServerAgrees();
}

TEST_F(FishingTest, TheBoostOfTheStartCounts) {
    SpecialItemService::UseSpecialItem(KnownItems::XP_BOOST);
    const int xp = CoreDataService::GetXp();
    FishingService::StartGame(nullptr);
    // The result is settled 31 minutes after play, yet the xp must still be three times the 8
    // points, 24 in all. What counts is the boost in force at the start.
    Play(48, 31 * MINUTE);
    EXPECT_EQ(CoreDataService::GetXp() - xp, 8 * 3);
    ExpectServerAgrees();
}

TEST_F(FishingTest, OnlyWhatTheLogShowsIsPaidAndOnlyOnce) {
    const auto game = StartByHand();
    const int session = game->nikakudoriSessionId;
    const std::vector<PlayLog> all = Solve(game->stageId), four(all.begin(), all.begin() + 4);
    const int tile = all[0].l1;
    // Each of these logs breaks one rule: no pairs, a pair taken twice, a tile paired with itself,
    // an index past the last tile, two kinds, and a wrong session. None of them may close the
    // session, since the honest log is accepted afterwards.
    EXPECT_FALSE(EndByHand(session, {}));
    EXPECT_FALSE(EndByHand(session, {all[0], all[0]}));
    EXPECT_FALSE(EndByHand(session, {{tile, 1, tile, 1}}));
    EXPECT_FALSE(EndByHand(session, {{tile, 1, 96, 1}}));
    EXPECT_FALSE(EndByHand(session, {{tile, 1, all.back().l2, 1}})) << "two kinds";
    EXPECT_FALSE(EndByHand(session + 1, four));
    EXPECT_TRUE(EndByHand(session, four));
    EXPECT_FALSE(EndByHand(session, four));
    // Four pairs are worth 2 points, though 48 were claimed.
    EXPECT_EQ(There()->itemList->items.Get(KnownItems::FISH_POINT), 2);
    Clock::MoveDeviceClock(30 * MINUTE);
    // The stage was claimed as cleared too, but four pairs don't clear it, so the count stays at
    // 0.
    EXPECT_EQ(StartByHand()->clearCount, 0);
}

TEST_F(FishingTest, StagesGrowAndNoneComesTwiceInARow) {
    std::set<int> grades;
    int last = 0;
    for (int round = 0; round < 30; round++) {
        const auto game = StartByHand();
        // std::exchange stores the new stage and returns the one before, so neighbouring rounds
        // are compared. The first round is compared with 0.
        EXPECT_NE(game->stageId, std::exchange(last, game->stageId));
        const int grade = MasterDataManager::NikakudoriStageData.FindById(game->stageId)->lv;
        // The grade may run at most one ahead of the stages cleared: after three clears, 4 is the
        // highest allowed.
        EXPECT_LE(grade, game->clearCount + 1);
        grades.insert(grade);
        // The first six games are never ended. No clock is moved for them, so a new start has to
        // work without a wait.
        if (round < 6) continue;  // left without a catch
        EXPECT_TRUE(EndByHand(game->nikakudoriSessionId, Solve(game->stageId)));
        Clock::MoveDeviceClock(30 * MINUTE);
    }
    EXPECT_GE(grades.size(), 6u);
}

// The same fixture on a new account, whose level is still too low for fishing.
struct FishingNewcomerTest : FishingTest {
    FishingNewcomerTest() : FishingTest("new") {}
};

TEST_F(FishingNewcomerTest, TheBoatWaitsForItsLevel) { EXPECT_TRUE(StartByHand().IsNull()); }

}  // namespace Olvo
