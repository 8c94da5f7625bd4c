// The social service against the server and its twelve neighbours.

#include "GameClient.h"
#include "RawClient.h"
#include "rules/api/AccountMessages.h"
#include "rules/api/StationMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/people/SocialWaits.h"
#include "rules/player/AttributionManager.h"
#include "rules/station/SocialStationService.h"

namespace Olvo {

// The services keep their state statically, so SetUp and some tests call ComeBack to begin again
// with what the server knows. Requests are answered while frames run: Done waits for one that can
// be asked whether it has finished, and Settle gives a fixed time to those that cannot.
class PeopleTest : public GameClientTest {
protected:
    using ListType = SocialService::ProfileListType;
    // The neighbours have the ids from FIRST to FIRST + 11, and the player comes right after them
    // as 100000012.
    static constexpr int FIRST = 100000000, ASKS_FOR_HELP = FIRST + 3, PRIVATE = FIRST + 11;

    PeopleTest() : GameClientTest({"--start", "grown"}) {}

    void SetUp() override {
        Clock::Simulate(1'798'459'200'000);
        // An error that reaches this handler fails the test, so a refusal that a test expects has
        // to arrive through its own callback.
        NetworkManagerHandler::Init(
            {[](const ApiResponseError& error) { ADD_FAILURE() << error.messageKey; }, nullptr});
        ComeBack();
    }
    // Follow and Unfollow are called without callbacks, so there is nothing to wait on but time.
    static void Settle() {
        for (int i = 0; i < 90; i++) Frame();
    }
    template <class Wait>
    static Wait Done(Wait wait) {
        for (int i = 0; i < 200 && wait.KeepWaiting(); i++) Frame();
        EXPECT_FALSE(wait.KeepWaiting());
        return wait;
    }
    static SocialService::Profile ProfileOf(int userId) { return Done(WaitForGetProfile(userId)).Profile(); }
    // Follow takes a profile and not an id, so the profile is fetched first.
    static void Follow(int userId) {
        SocialService::Follow(ProfileOf(userId), nullptr, nullptr);
        Settle();
    }
    // Each as its number among the neighbours, and its place.
    static std::vector<std::pair<int, int>> Followed() {
        std::vector<std::pair<int, int>> list;
        // The index tells when somebody was followed, not the place in this list, which is why
        // both are compared.
        for (const auto& one : SocialService::GetProfileList(ListType::Follow))
            list.emplace_back(one->userId - FIRST, one->index);
        return list;
    }
    // With 400 and 4001 this makes
    // [{"path":"api/v1/social/farm/show","status":400,"errorCode":4001}], which the server answers
    // to the next visit instead of a farm.
    void RefuseNextVisit(int status, int errorCode) {
        server.Trouble(
            TextOf(R"([{"path":"api/v1/social/farm/show","status":)", status, R"(,"errorCode":)", errorCode, "}]"));
    }
};

TEST_F(PeopleTest, WhoAsksForHelpComesFirstThenTheNewest) {
    using Places = std::vector<std::pair<int, int>>;
    std::vector<bool> badge;
    // Lasts until the end of the test. The vector is declared before it and so outlives it.
    const Subscription listening =
        SocialService::OnFollowingUserHelpChanged.Subscribe([&](bool on) { badge.push_back(on); });
    for (int number : {0, 3, 1, 2}) Follow(FIRST + number);
    // Followed in the order 0, 3, 1, 2, they get the indexes 0 to 3. Number 3 asks for help and
    // leads; the others run from the highest index down.
    EXPECT_EQ(Followed(), (Places{{3, 1}, {2, 3}, {1, 2}, {0, 0}}));

    const SocialService::Profile lookedUp = ProfileOf(FIRST + 2);
    EXPECT_EQ(Followed(), (Places{{3, 1}, {2, 3}, {1, 2}, {0, 0}})) << "looking at a friend moves nobody";
    EXPECT_TRUE(lookedUp->isFollowing);

    SocialService::Unfollow(ProfileOf(ASKS_FOR_HELP));
    Settle();
    EXPECT_EQ(Followed(), (Places{{2, 3}, {1, 2}, {0, 0}}));
    // The badge reports changes alone: on with number 3, nothing for the follows after it, off
    // when number 3 is let go.
    EXPECT_EQ(badge, (std::vector{true, false}));

    ComeBack();
    // After coming back the list is fetched in steps: the count, then the ids, then the profiles
    // for those ids.
    Done(WaitForGetFollowCount(LocalSaveDataService::GetUserId()));
    EXPECT_EQ(SocialService::FollowCount(), 3);
    Done(WaitForGetProfiles(Done(WaitForGetFollows(3, 0)).FollowIds(), ListType::Follow));
    // The server numbers anew without a gap, so 3 and 2 have become 2 and 1, while the order
    // stays.
    EXPECT_EQ(Followed(), (Places{{2, 2}, {1, 1}, {0, 0}}));
}

TEST_F(PeopleTest, TheHelpMarkOutlastsFollowsMadeBeforeTheListWasFetched) {
    Follow(ASKS_FOR_HELP);
    ComeBack();
    // The client's own list holds just this one now, though the server knows of the asking friend
    // as well.
    Follow(FIRST);
    EXPECT_TRUE(SocialService::IsFollowingUserHelpRequested());
    SocialService::Unfollow(ProfileOf(FIRST));
    Settle();
    // Letting go of the one listed friend empties the list, but that does not prove that nobody
    // asks, so the mark stays.
    EXPECT_TRUE(SocialService::IsFollowingUserHelpRequested());

    // Once the asking friend's profile is in the list, letting go of it does clear the mark.
    Done(WaitForGetProfiles({ASKS_FOR_HELP}, ListType::Follow));
    SocialService::Unfollow(ProfileOf(ASKS_FOR_HELP));
    Settle();
    EXPECT_FALSE(SocialService::IsFollowingUserHelpRequested());
}

TEST_F(PeopleTest, TheSyncTellsThatAFriendHasBegunToAsk) {
    // A second player on the same server, whose doings the game client can learn of only by
    // asking.
    RawClient friendly(server);
    friendly.Enter();
    Follow(friendly.userId);
    ASSERT_TRUE(friendly.Call(Net::Api::StationHelpRequestApi()));
    EXPECT_FALSE(SocialService::IsFollowingUserHelpRequested());
    // Reads the mark from the reply to a sync; before it the client's service knows nothing of the
    // request.
    EXPECT_TRUE(Send(Net::Api::SyncApi())->responseObject->syncData->followingUserData->helpRequested);
}

TEST_F(PeopleTest, ProfilesComeAsManyAsAskedAndAgeOrAreOvertakenByTheSync) {
    // With nobody to fetch the wait is over at once.
    EXPECT_FALSE(WaitForGetProfiles({}, ListType::Follow).KeepWaiting());
    EXPECT_FALSE(SocialService::IsCashe());
    // The same id 32 times gives 32 profiles: the answer matches the question in number, with no
    // doubles removed.
    EXPECT_EQ(Done(WaitForGetProfiles(std::vector<int32_t>(32, FIRST), ListType::Follow)).Profiles().size(), 32u);

    // Moves the device clock by the difference, to the last millisecond at which the profiles
    // still count as fresh; one more makes them too old. CacheTime is in seconds, the clock in
    // milliseconds.
    Clock::MoveDeviceClock(SocialService::LastProfileLoadedTime() + SocialService::CacheTime() * 1000 -
                           Clock::DeviceNow());
    EXPECT_TRUE(SocialService::IsCashe());
    Clock::MoveDeviceClock(1);
    EXPECT_FALSE(SocialService::IsCashe());

    const auto following = Rec<UserData::FollowingUserData>::New();
    SocialService::SyncData(nullptr, following);
    EXPECT_TRUE(SocialService::IsFollowingCache());
    // A sync that brings no change leaves the fetched list valid, while a new help mark makes it
    // out of date.
    following->helpRequested = true;
    SocialService::SyncData(nullptr, following);
    EXPECT_FALSE(SocialService::IsFollowingCache());
    EXPECT_TRUE(SocialService::IsFollowingUserHelpRequested());
}

TEST_F(PeopleTest, LikesAreCountedAndAPrivateFarmTakesNeitherLikeNorFollow) {
    const int limit = SocialService::LikesRemaining();
    std::vector<int> refusals;
    const auto refused = [&](int code) { refusals.push_back(code); };
    SocialService::FarmLike(FIRST, nullptr, refused);
    SocialService::FarmLike(PRIVATE, nullptr, refused);
    SocialService::Follow(ProfileOf(PRIVATE), nullptr, refused);
    Settle();
    // The like and the follow of the private farm are both refused, and the like of the open farm
    // is not.
    EXPECT_EQ(refusals, (std::vector{5001, 5001}));
    EXPECT_TRUE(Followed().empty());
    ComeBack();
    // The refused like was not counted: one is gone, even after the server was asked anew.
    EXPECT_EQ(SocialService::LikesRemaining(), limit - 1);
    EXPECT_TRUE(SocialService::LikedList().Has(FIRST));
}

TEST_F(PeopleTest, AFailedVisitLeavesNoFarmBehindAndTellsWhy) {
    // Codes 4001 and 4002 show the farm as private and 4003 shows it as made by a newer game. A
    // plain 500 without a code does neither.
    const struct {
        int status, code;
        bool isPrivate, isNewer;
    } CASES[] = {{400, 4001, true, false}, {400, 4003, false, true}, {400, 4002, true, false}, {500, 0, false, false}};
    for (const auto& refusal : CASES) {
        // Each round begins with a visit that works, so there is a farm and a train for the failed
        // one to clear away.
        ASSERT_TRUE(Done(WaitForLoadOtherFarmData(ASKS_FOR_HELP, nullptr)).FarmData());
        EXPECT_TRUE(SocialStationService::GetTrainService(0));
        RefuseNextVisit(refusal.status, refusal.code);
        EXPECT_FALSE(Done(WaitForLoadOtherFarmData(FIRST, nullptr)).FarmData());
        EXPECT_FALSE(SocialService::CurrentFarmData());
        EXPECT_FALSE(SocialStationService::GetTrainService(0));
        EXPECT_EQ(SocialService::CurrentProfile()->isPrivate, refusal.isPrivate);
        EXPECT_EQ(SocialService::IsOtherUserFarmHigherVersion(), refusal.isNewer);

        Done(WaitForLoadOtherFarmData(PRIVATE, nullptr));  // its farm is not even asked for
        // In the round with 4003 the mark was set, so this visit must clear it although no farm is
        // loaded.
        EXPECT_FALSE(SocialService::IsOtherUserFarmHigherVersion());
    }
}

TEST_F(PeopleTest, WhatMakesNoSenseOnAVisitedFarmIsLeftOut) {
    const auto farm = Done(WaitForLoadOtherFarmData(ASKS_FOR_HELP, nullptr)).FarmData();
    auto& tiles = farm->farmData->tiles;
    auto& trains = farm->stationData->trains;
    const size_t sound = tiles.size();
    using Tile = UserData::TileData;
    constexpr int FLOWERS = 4002000, HOUSE = 1000000, BARN = 1030000, FIRST_FIELD = 1010001;
    // In turn: far outside, one step outside, too near the far edge for its size, a deco that does
    // not exist, and a barn that carries the id of a field. With the null below that makes six
    // tiles to leave out.
    for (const Tile& tile : {Tile{2'000'000'000, 2'000'000'000, FLOWERS}, Tile{-1, 5, FLOWERS}, Tile{98, 98, HOUSE},
                             Tile{5, 5, 999}, Tile{5, 5, BARN, false, FIRST_FIELD}})
        tiles.push_back(Rec<Tile>::New(tile));
    tiles.push_back(nullptr);
    // The same train a second time, and below it one with an index out of line; one train must be
    // left.
    trains.push_back(trains[0]);
    trains.push_back(Rec<UserData::TrainData>::New());
    trains.back()->index = 3;
    // No crop has this id. The field itself stays and is merely emptied.
    farm->facilityList->facilities[FIRST_FIELD]->cropId = 7;
    // Tidies the record it is given in place, so the references taken above show the result.
    SocialService::SetCurrentFarmData(farm);
    EXPECT_EQ(tiles.size(), sound);
    EXPECT_EQ(trains.size(), 1u);
    EXPECT_EQ(farm->facilityList->facilities[FIRST_FIELD]->cropId, 0);
}

TEST_F(PeopleTest, AnInvitationWaitsForTheServiceAndDoesWithoutALink) {
    std::string shared;
    AttributionManager::OnShareText = [&](const std::string& text) { shared = text; };
    AttributionManager::Init();
    // Until the service has given its answer about the link, the invitation is not sent.
    EXPECT_FALSE(AttributionManager::Invite("{0}\n{1}"));
    // An empty link is an answer too: the text goes out without its second line, and the line
    // break before it goes as well.
    AttributionManager::SetInviteUrl("");
    EXPECT_TRUE(AttributionManager::Invite("{0}\n{1}"));
    EXPECT_EQ(shared, "100-000-012");
    AttributionManager::SetInviteUrl("link");
    AttributionManager::Invite("{0}\n{1}");
    // The player's id is written in groups of three, 100000012 as 100-000-012, and takes the place
    // of {0}; the link takes that of {1}.
    EXPECT_EQ(shared, "100-000-012\nlink");
}

}  // namespace Olvo
