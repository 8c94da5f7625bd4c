#include <algorithm>

#include "GameClient.h"
#include "rules/api/AccountMessages.h"
#include "rules/api/VisitorEventMessages.h"
#include "rules/events/RequestEventService.h"
#include "rules/login/NoticeSiteService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/talk/EventHistoryService.h"
#include "rules/talk/StoryService.h"

namespace Olvo {

class StoriesTest : public GameClientTest {
protected:
    using Kind = StoryService::KeloEventType;
    static constexpr int64_t WEEK = 7 * 24 * 3600 * 1000;
    static constexpr int64_t MONDAY_NOON = 1'798'459'200'000;  // a guest is at the farm

    StoriesTest() : GameClientTest({"--start", "grown"}) {}

    void SetUp() override {
        Clock::Simulate(MONDAY_NOON);
        NetworkManagerHandler::Init(
            {[](const ApiResponseError& error) { ADD_FAILURE() << error.messageKey; }, nullptr});
        ComeBack();
    }
    Rec<UserData::UserData2> Offers() { return Send(Net::Api::ShowUserData2Api())->responseObject->userData2; }
    static std::vector<int> DueTalks() {
        std::vector<int> groups;
        for (const Master::CharaTalk* talk : StoryService::GetUnreadCharaTalk()) groups.push_back(talk->groupId);
        return groups;
    }
};

TEST_F(StoriesTest, WhatWasReadStaysReadAndStandsThereOnce) {
    int replies = 0;
    for (int twice = 0; twice < 2; twice++) {
        StoryService::GeneralStoryComplete({215, 215});
        StoryService::EventStoryComplete(5, Kind::RequestEvent, [&] { replies++; });
        EXPECT_TRUE(StoryService::IsGeneralRead(215));
        EXPECT_EQ(StoryService::IsEventRead(5, Kind::RequestEvent), twice == 1);
        Settle();
    }
    EXPECT_EQ(replies, 2);
    EXPECT_TRUE(RequestEventService::GetEntity()->requestEvent);

    ComeBack();
    EXPECT_TRUE(StoryService::IsGeneralRead(215));
    EXPECT_TRUE(StoryService::IsEventRead(5, Kind::RequestEvent));
    EXPECT_FALSE(StoryService::IsEventRead(5, Kind::VisitorEvent));
    const Rec<UserData::StoryData> kept = Offers()->storyData;
    EXPECT_EQ(kept->eventStories.size(), 1u);
    EXPECT_EQ(std::count(kept->generalStories.begin(), kept->generalStories.end(), 215), 1);
}

TEST_F(StoriesTest, MissedTalksAreThoseOfLevelsReachedThenOfNeighboursFound) {
    EXPECT_TRUE(DueTalks().empty());
    UserData::UserData2 offers;
    offers.storyData = Rec<UserData::StoryData>::New();
    offers.storyData->generalStories = {203, 204, 205, 206, 207, 209, 210};
    Receives<UserData::UserData2>::HandOut(offers);
    EXPECT_EQ(DueTalks(), (std::vector{208, 212, 306, 307}));
}

TEST_F(StoriesTest, TheLoginBringsTheLastEventAndTheListComesOnDemand) {
    EXPECT_FALSE(EventHistoryService::GetPlayerLastEventHistory());
    for (int week = 0; week < 2; week++) {
        Net::Api::VisitorEventStartApi join;
        join.eventId = Offers()->visitorEventData->visitorEvent->id;
        join.startedAt = Clock::DeviceNow();
        ASSERT_TRUE(Send(join)->IsSuccess());
        Clock::MoveDeviceClock(WEEK);
        ComeBack();
    }
    ASSERT_EQ(EventHistoryService::GetPlayerEventHistory().size(), 1u);
    EXPECT_FALSE(EventHistoryService::IsLoaded());
    const int latest = EventHistoryService::GetPlayerLastEventHistory()->eventId;

    EventHistoryService::ShowPlayerEventHistory();
    EventHistoryService::ShowOtherEventHistory(LocalSaveDataService::GetUserId());
    EventHistoryService::ClearOtherEventHistory();  // the visit goes on before the list is there
    Settle();
    EXPECT_TRUE(EventHistoryService::IsLoaded());
    EXPECT_EQ(EventHistoryService::GetPlayerEventHistory().size(), 2u);
    EXPECT_EQ(EventHistoryService::GetPlayerLastEventHistory()->eventId, latest);
    EXPECT_TRUE(EventHistoryService::GetOtherEventHistory().empty());
}

TEST_F(StoriesTest, OnlyOurOwnHostsAreToldWhoThePlayerIs) {
    const std::string digest = "=" + std::to_string(LocalSaveDataService::GetUserId());
    const std::string ours = NoticeSiteService::GetBrowserUrl("kelohttps://127.0.0.1/help?a=1");
    EXPECT_TRUE(ours.starts_with("https://127.0.0.1/help?a=1&")) << ours;
    EXPECT_NE(ours.find(digest), std::string::npos) << ours;
    for (const std::string rest :
         {"://other.example/help?a=1", "://127.0.0.1.other.example/", "://127.0.0.1@other.example/"})
        EXPECT_EQ(std::string(NoticeSiteService::GetBrowserUrl("kelohttps" + rest)), "https" + rest);
    EXPECT_TRUE(NoticeSiteService::GetBrowserUrl("file:///etc/passwd").IsNull());
}

}  // namespace Olvo
