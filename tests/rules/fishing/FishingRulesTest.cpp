// The board, a game on it, and what it is worth.

#include <gtest/gtest.h>

#include "../Sent.h"
#include "base/Clock.h"
#include "base/Json.h"
#include "base/Log.h"
#include "base/Random.h"
#include "rules/Services.h"
#include "rules/fishing/FishingService.h"
#include "rules/fishing/NikakudoriService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

using Sketch = std::vector<std::string>;  // rows: letters are tiles, # stones
using GameStatus = NikakudoriService::GameStatus;

// Lays the sketch into the top left of a stage 12 wide and 8 high, and leaves the rest empty. A
// letter becomes its own character code, so a tile's number can be printed as that letter. The
// second row starts at index 12, which is how the tests below count their touches.
static std::vector<int> StageOf(const Sketch& rows) {
    std::vector<int> stage(96);
    for (size_t y = 0; y < rows.size(); y++)
        for (size_t x = 0; x < rows[y].size(); x++)
            stage[y * 12 + x] = rows[y][x] == '#' ? 255 : rows[y][x] == '.' ? 0 : rows[y][x];
    return stage;
}

// From A to B.
static std::string PathIn(const Sketch& rows) {
    NikakudoriLogic logic;
    BoardCell ends[2];
    for (size_t y = 0; y < rows.size(); y++)
        for (size_t x = 0; x < rows[y].size(); x++) {
            // Cells count from 1, which leaves a free ring around the stage at 0, 13 and 9 where a
            // line may run.
            const BoardCell cell{int(x) + 1, int(y) + 1};
            if (rows[y][x] != '.') logic.AddTilePosition(cell);
            // Stones and dots come before the letters in ASCII and are passed over. Letters other
            // than A and B would reach past the array.
            if (rows[y][x] >= 'A') ends[rows[y][x] - 'A'] = cell;
        }
    const auto corners = logic.FindCorners(ends[0], ends[1]);
    // No route and a straight line differ: the first gives "none", the second an empty text, as it
    // has no corners.
    if (!corners) return "none";
    std::string text;
    for (BoardCell corner : *corners) text += TextOf("(", corner.x, ",", corner.y, ")");
    return text;
}

// Fixes which of several routes is chosen, as this decides the line that is drawn. A at (1,1) and
// B at (3,2) could turn at (1,2), but (3,1) is taken while it is free. When two stones shut off a
// pair, as in "A#" over "#B", the way round goes (1,0), (3,0), (3,2): three corners, one too many.
TEST(FishingBoardTest, ThePlainestPathIsTaken) {
    const std::pair<Sketch, const char*> cases[] = {
        {{"AB"}, ""},
        {{"A", ".", "B"}, ""},
        {{"A..", "..B"}, "(3,1)"},
        {{"A.#", "..B"}, "(1,2)"},
        {{"A..#", "#..B"}, "(2,1)(2,2)"},
        {{"A#", "..", "#B"}, "(1,2)(2,2)"},
        {{"A#B"}, "(1,0)(3,0)"},
        {{"#..", "A#B"}, "(1,3)(3,3)"},
        {{"A", "#", "B"}, "(0,1)(0,3)"},
        {{"..A.", ".##.", "..B."}, "(4,1)(4,3)"},
        {{"..........#A", "...........#", "...........B"}, "(13,1)(13,3)"},
        {{"A#", "#B"}, "none"},
        {{"A#.", "##.", "#B#"}, "none"},
    };
    for (const auto& [sketch, path] : cases) EXPECT_EQ(PathIn(sketch), path) << testing::PrintToString(sketch);
}

using TakenCells = bool[14][10];

// The plain search to compare with: goes in each of the four directions and tries a turn at every
// free cell it passes. Each stretch costs one, so 3 stretches mean at most two corners. The array
// has room for the ring around the stage, and its edges end the walk.
static bool CanWalk(const TakenCells& taken, BoardCell from, BoardCell to, int stretches) {
    if (stretches == 0) return false;
    for (const BoardCell step : {BoardCell{1, 0}, {-1, 0}, {0, 1}, {0, -1}})
        for (BoardCell at = from;;) {
            at = {at.x + step.x, at.y + step.y};
            // Asked before the check for taken cells, because the goal is a tile itself and would
            // otherwise stop the walk.
            if (at == to) return true;
            if (at.x < 0 || at.x > 13 || at.y < 0 || at.y > 9 || taken[at.x][at.y]) break;
            if (CanWalk(taken, at, to, stretches - 1)) return true;
        }
    return false;
}

TEST(FishingBoardTest, BothSearchesAgreeWithTryingEveryWay) {
    // A fixed seed gives the same boards in each run, so the round named in a failure can be found
    // again.
    Random::Seed(1);
    int joined = 0;
    for (int round = 0; round < 3000; round++) {
        NikakudoriLogic logic;
        TakenCells taken{};
        std::vector<BoardCell> cells;
        for (int i = Random::Range(2, 90); i > 0; i--) {
            cells.push_back({Random::Range(1, 13), Random::Range(1, 9)});
            logic.AddTilePosition(cells.back());
            taken[cells.back().x][cells.back().y] = true;
        }
        const BoardCell a = cells[0], b = cells[1];
        // Cells are drawn without regard to earlier ones, so the first two can be the same, and a
        // tile has no pair with itself.
        if (a == b) continue;
        const auto corners = logic.FindCorners(a, b);
        ASSERT_EQ(corners.has_value(), CanWalk(taken, a, b, 3)) << round;
        ASSERT_EQ(corners.has_value(), logic.HasRoute(a, b)) << round;
        if (!corners) continue;
        joined++;
        BoardCell at = a;
        for (BoardCell corner : *corners) {
            // Checks the route itself, not just that there is one: each corner has to be free and
            // in a straight line from the one before, and the loop is followed by the same check
            // for the last stretch.
            ASSERT_TRUE(!taken[corner.x][corner.y] && CanWalk(taken, at, corner, 1)) << round;
            at = corner;
        }
        ASSERT_TRUE(CanWalk(taken, at, b, 1)) << round;
    }
    // Makes sure that enough rounds had a route; on boards that are nearly all blocked the checks
    // of the corners would hardly run.
    EXPECT_GT(joined, 500);
}

class FishingGameTest : public testing::Test {
protected:
    // What the game tells of these touches, each the index of a tile.
    static std::string Told(const Sketch& sketch, std::vector<int> touches) {
        // Events are written into one text, which checks their order too: the letter of a selected
        // tile, - for letting go, + for a pair taken with more to come, and a word for the end.
        const auto game = NikakudoriService::Create(1, StageOf(sketch));
        std::string told;
        game->OnSelected.Always([&](NikakudoriTile& tile) { told += char(tile.No); });
        game->OnDeselected.Always([&] { told += "-"; });
        game->OnTilesRemoved.Always([&](auto&, auto&, auto&, GameStatus status) {
            told += status == GameStatus::ONGOING ? "+" : status == GameStatus::SUCCEEDED ? " won" : " stuck";
        });
        for (int index : touches) game->FindTile(index)->Select();
        // Shows whether a tile was still selected at the end: then a last "-" appears, while after
        // a taken pair there is none.
        game->Deselect();
        return told;
    }
};

TEST_F(FishingGameTest, ASecondTouchTakesThePairOrBeginsAnew) {
    EXPECT_EQ(Told({"aabb"}, {0, 0}), "a-");
    // Touches a and then a b: the a is let go and the b is not taken up in its place. A further
    // touch on the other b is needed to begin anew.
    EXPECT_EQ(Told({"aabb"}, {1, 2, 3}), "a-b-") << "the refused tile is not selected";
    EXPECT_EQ(Told({"abcc", "ba"}, {0, 13}), "a-") << "no path";
    EXPECT_EQ(Told({"aabb"}, {1, 0, 2, 3}), "a+b won");
    EXPECT_EQ(Told({"#b#", "#a#", "#a#", "#b#"}, {13, 25, 1, 37}), "a+b won") << "freed cells carry the line";
}

TEST_F(FishingGameTest, ItIsStuckAsSoonAsNoPairIsLeft) {
    // Taking the c pair leaves a and b crossed in a square, where no route has two corners or
    // fewer. The game ends with that move, without waiting for another touch.
    EXPECT_EQ(Told({"ab.cc", "ba"}, {3, 4}), "c stuck");
    // The pairs go from the right end inwards, so a pair found early and kept in mind may be taken
    // by the player; the game has to look again before it calls itself stuck.
    EXPECT_EQ(Told({"ab.cc.dd.ee", "ba"}, {9, 10, 6, 7, 3, 4}), "e+d+c stuck") << "the remembered pair is gone";
}

TEST_F(FishingGameTest, StagesThatCannotBePlayedAreRefused) {
    int warnings = 0;
    Log::OnMessage.Always([&](Log::Kind kind, const std::string&) { warnings += kind == Log::Kind::WARNING; });
    // Gives each kind two tiles, as i / 2 is the same for two neighbours: 1, 1, 2, 2 and so on.
    const auto withKinds = [](int kinds) {
        std::vector<int> stage(96);
        for (int i = 0; i < 2 * kinds; i++) stage[size_t(i)] = 1 + i / 2;
        return stage;
    };
    // Each stage has a fault of its own: two cells short, an odd number of equal tiles, stones
    // without tiles, and 37 kinds where 36 are the most. Each warns once, which makes four.
    for (const auto& stage : {std::vector<int>(94, 1), StageOf({"aaa"}), StageOf({"##"}), withKinds(37)})
        EXPECT_FALSE(NikakudoriService::Create(1, stage));
    EXPECT_EQ(warnings, 4);
    EXPECT_TRUE(NikakudoriService::Create(1, withKinds(36)));
    // The points of a stage are its pairs; the stones between them do not count.
    EXPECT_EQ(NikakudoriService::Create(1, StageOf({"aa#bb#"}))->StagePoint(), 2);
}

class FishingServiceTest : public testing::Test {
protected:
    static constexpr int64_t NOW = 1'700'000'000'000, INTERVAL = 1800'000;

    void SetUp() override {
        Clock::Simulate(NOW);
        MasterFiles::SetFolder(SOURCE_DIR "/content");
        MasterDataManager::LoadAllFromJson();
        StartRules();
        ApiHandler::SetInstance(std::make_unique<Sent>());
        Login(0);
    }

    // The points are held as the count of item 94001, so a login is enough to set what GetPoint
    // answers. Logging in again also resets what the service remembers of a game and its wait.
    static void Login(int points) {
        UserGameDataService::SetUserData1(JsonUtil::ToObject<UserData::UserData1>(
            TextOf(R"({"coreData":{"lv":8,"warehouseId":1},"itemList":{"items":{"94001":)", points, "}}}")));
    }

    // Gives the request.
    static std::string Reply(const std::string& json) {
        // The request has to be read before the answer, which takes the call off the list.
        const std::string request = Sent::Json();
        Sent::Answer(json);
        return request;
    }

    // The stage is chosen by the reply, so the game can be created after it and not before. Gives
    // null if the stage has no row.
    static std::shared_ptr<NikakudoriService> Start(int stageId) {
        FishingService::StartGame(nullptr);
        Reply(TextOf(R"({"clearCount":4,"nikakudoriSessionId":7,"stageId":)", stageId, "}"));
        return FishingService::CreateGameService();
    }

    static void Take(NikakudoriService& game, int pairs) {
        for (int i = 0; i < pairs; i++) {
            // FindPair gives null tiles when nothing is left, and the check stops the test there
            // before they are used.
            const auto [first, second] = game.FindPair();
            ASSERT_TRUE(first && first->Select() && second->Select());
        }
    }

    static std::pair<int64_t, int64_t> Wait() {
        // The -1 stays if the callback does not run at once, which tells an answer from memory
        // apart from one that has to wait for the server.
        std::pair<int64_t, int64_t> wait{-1, -1};
        FishingService::GetLockTime([&](FishingService::LockTime time) { wait = {time.start, time.end}; });
        return wait;
    }
};

TEST_F(FishingServiceTest, TheWaitIsAskedForOnceInALogin) {
    FishingService::GetLockTime([](auto) {});
    // The reply takes 300 ms, yet the wait ends at NOW + 5000 and not 300 ms later. The start is
    // worked out backwards from the end, a full interval earlier.
    Clock::MoveDeviceClock(300);
    Reply(R"({"waitingTime":5000})");
    EXPECT_EQ(Wait(), std::pair(NOW + 5000 - INTERVAL, NOW + 5000));
    EXPECT_TRUE(Sent::calls.empty());

    Start(1);
    Login(0);
    EXPECT_FALSE(FishingService::ExistsStageData());
    FishingService::GetLockTime([](auto) {});
    // A wait that is already over is kept as 0, not as a time in the past.
    Reply(R"({"waitingTime":-3})");
    EXPECT_EQ(Wait().second, 0);
}

TEST_F(FishingServiceTest, AClearedStagePaysEachPairAndAnyOtherHalf) {
    // All 8 pairs pay 8. For 7 the half is rounded down to 3, but a single pair still pays 1 and
    // not 0. The bucket holds 99999, so with 99997 held 8 points add 2.
    const struct {
        int held, pairs, points, added;
    } cases[] = {{0, 8, 8, 8}, {0, 7, 3, 3}, {0, 1, 1, 1}, {99997, 8, 8, 2}, {99999, 8, 8, 0}};
    for (const auto& [held, pairs, points, added] : cases) {
        Login(held);
        const auto game = Start(1);
        ASSERT_EQ(game->StagePoint(), 8);
        Take(*game, pairs);
        std::pair<int, int> told;
        FishingService::CreateResult()->Receive({}, [&](int xp, int point) { told = {xp, point}; });
        // The points are there before the server has replied.
        EXPECT_EQ(FishingService::GetPoint(), held + added);
        const auto end = JsonUtil::ToObject<Net::Api::NikakudoriEndApi>(Reply("{}"));
        // Experience is twice the points earned, whatever the limit cuts off; the points told are
        // those that were really added. The request, in turn, carries the earned points.
        EXPECT_EQ(told, std::pair(2 * points, added));
        EXPECT_EQ(end->fishPoint, points);
        EXPECT_EQ(end->cleared, pairs == 8);
        EXPECT_EQ(Wait(), std::pair(NOW, NOW + INTERVAL));
    }
}

TEST_F(FishingServiceTest, TheLogTellsWhereAndWhenEachTileWasLastTouched) {
    const auto game = Start(1);
    // Four stages cleared so far, as the reply of Start says, make this the fifth.
    EXPECT_EQ(game->StageNo(), 5);
    const auto [first, second] = game->FindPair();
    // The second tile is touched at 10, 20 and 30 ms and is selected after the third touch, so the
    // first tile at 40 ms completes the pair. The log keeps 30 as its time, and the tile touched
    // first comes first in the entry.
    for (NikakudoriTile* tile : {second, second, second, first}) {
        Clock::MoveDeviceClock(10);
        tile->Select();
    }
    Clock::MoveDeviceClock(10);
    FishingService::CreateResult()->Receive({}, nullptr);
    const auto end = JsonUtil::ToObject<Net::Api::NikakudoriEndApi>(Reply("{}"));
    EXPECT_EQ(end->nikakudoriSessionId, 7);
    EXPECT_EQ(JsonUtil::ToJson(*end->log),
              TextOf(R"({"s":)", NOW, R"(,"e":)", NOW + 50, R"(,"logs":[{"l1":)", second->ToStageDataIndex(),
                     R"(,"t1":)", NOW + 30, R"(,"l2":)", first->ToStageDataIndex(), R"(,"t2":)", NOW + 40, "}]}"));
}

TEST_F(FishingServiceTest, WithoutACatchNothingIsSettled) {
    // Asking for the result also ends the game: the stage is gone afterwards, and no wait begins
    // for a game that caught nothing.
    const auto expectNothing = [](const char* what) {
        EXPECT_FALSE(FishingService::CreateResult()) << what;
        EXPECT_FALSE(FishingService::ExistsStageData()) << what;
        EXPECT_EQ(Wait().second, 0) << what;
    };
    // Makes the wait known in advance, so Wait answers at once instead of asking the server.
    FishingService::SetLockEndTime(0);
    EXPECT_FALSE(FishingService::CreateGameService());
    expectNothing("no stage");
    EXPECT_FALSE(Start(9999));
    expectNothing("a stage without a row");
    EXPECT_TRUE(Start(1));
    expectNothing("no pair");
    // Pairs are taken here, unlike in the cases above, and still a test stage gives no result.
    FishingService::StartTestGame();
    Take(*FishingService::CreateGameService(), 2);
    expectNothing("a test stage");
}

TEST_F(FishingServiceTest, ItWarnsOfAFullBucketAndTellsOfItsLevelOnce) {
    // A stage of 96 cells has at most 48 pairs. From 99951 that just reaches 99999, and from 99952
    // it could go one over, so the warning starts there. A full bucket has a text of its own.
    Login(99951);
    EXPECT_EQ(FishingService::GetStartGameWarningKey(), nullptr);
    Login(99952);
    EXPECT_STREQ(FishingService::GetStartGameWarningKey(), "fishing_possible_exceed_limit_message");
    Login(99999);
    EXPECT_STREQ(FishingService::GetStartGameWarningKey(), "fishing_reach_point_limit_message");

    std::string told;
    FishingService::OnUnlocked.Always([&] { told += "!"; });
    for (int level : {5, 6, 7}) {
        told += std::to_string(level);
        CoreDataService::OnLevelChanged.Raise(level);
    }
    // The mark comes after the 6: the level that unlocks fishing raises the event during its own
    // change, and level 7 does not raise it again.
    EXPECT_EQ(told, "56!7");
}

}  // namespace Olvo
