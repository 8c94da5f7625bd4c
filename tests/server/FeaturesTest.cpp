/*
 * Sends single API messages to a server process started for each test and checks the replies, the
 * refusals and the stored documents. Waiting is done by moving client.now, usually followed by a
 * new login so that the server brings the account up to that time. The status and error code of
 * the latest call stay in the client and have to be read before the next one. Documents fetched
 * earlier are snapshots, so a test asks again when it wants to see the effect of a call.
 */
#include <gtest/gtest.h>

#include "RawClient.h"
#include "base/DateTimeUtil.h"
#include "base/HashUtil.h"
#include "rules/api/AllMessages.h"

namespace Olvo {

using namespace Net::Api;

// Ids of neighbours with a fixed part in these tests: one that can be visited, one whose train
// asks for help, and one that turns visitors and followers away.
static constexpr int32_t OPEN_FARM = 100000000, HELP_WANTED = 100000003, PRIVATE_FARM = 100000011;

class FeaturesTest : public testing::Test {
protected:
    // Declared before the client, which is built on it. Members are destroyed in reverse order, so
    // the client goes first.
    ServerProcess server{{"--start", "grown"}};
    RawClient client{server};

    void SetUp() override {
        client.Enter();
        ASSERT_TRUE(client.Call(LoginApi()));
    }
    Rec<UserData::UserData1> Farm() { return client.Call(ShowUserData1Api())->userData1; }
    Rec<UserData::UserData2> Offers() { return client.Call(ShowUserData2Api())->userData2; }

    // For calls that must fail: a success is reported as a test failure. The HTTP status comes
    // first and the game's own error code second, as in (400, 4001) for a closed farm.
    template <class Request>
    std::pair<int, int> Refusal(const Request& request) {
        EXPECT_FALSE(client.Call(request));
        return {client.status, client.errorCode};
    }

    // Goes past RawClient with a plain request. It hands back failed transfers as well, so the
    // caller has to check the status.
    std::shared_ptr<Http::Transfer> Get(const std::string& url, Http::Method method = Http::Method::GET) {
        const auto transfer = Http::Send({method, url});
        while (!transfer->IsDone()) Http::Wait(50);
        return transfer;
    }
};

TEST_F(FeaturesTest, KnowsEveryMessage) {
    AllRequests::ForEach([this]<class Request>() {
        if (std::is_same_v<Request, CreateSessionApi>) return;
        // The request keeps its default values, so a refusal with 400 or 409 is fine. Another
        // status, such as 404 for an unknown path, fails the test.
        client.Call(Request());
        EXPECT_TRUE(client.status == 200 || client.status == 400 || client.status == 409)
            << Request::PATH.Path << client.status;
    });
}

TEST_F(FeaturesTest, SyncNamesWhatTheDocumentsHold) {
    // Eight days in a row cross a change of week, so both the daily and the weekly ids have to
    // move on together.
    for (int day = 0; day < 8; day++) {
        ASSERT_TRUE(client.Call(LoginApi()));
        // Both calls are made at the same client.now, so no turn of the day can fall between them.
        const auto offers = Offers();
        const auto sync = client.Call(SyncApi())->syncData;
        EXPECT_EQ(sync->dailyShopData->latestId, offers->dailyShopData->latestId);
        EXPECT_EQ(sync->limitedShopData->latestId, offers->limitedShopData->latestId);
        EXPECT_EQ(sync->iapLimitedShopData->latestId, offers->iapLimitedShopData->latestId);
        EXPECT_EQ(sync->bonusCampaignData->latestId, offers->bonusCampaign->id);
        EXPECT_EQ(sync->requestEventData->latestId, offers->requestEventData->requestEvent->id);
        EXPECT_EQ(sync->visitorEventData->latestId, offers->visitorEventData->visitorEvent->id);
        EXPECT_EQ(sync->decoBonusData->latestId, offers->decoBonusData->decoBonusBase->id);
        client.now += 24 * 3600 * 1000;
    }
}

TEST_F(FeaturesTest, OrdersAndQuestsGoOn) {
    OrderCancelApi cancel;
    cancel.orderId = 3;
    cancel.canceledAt = client.now;
    const auto order = client.Call(cancel);
    ASSERT_TRUE(order);
    // The replacement order is locked for 300 seconds, counted from the time of cancelling that
    // the client sent.
    EXPECT_EQ(order->lockEndTime, cancel.canceledAt + 300 * 1000);
    // Order 3 sits at index 2. The stored farm must hold the same new order as the reply, or the
    // two sides would drift apart.
    EXPECT_EQ(JsonUtil::ToJson(*Farm()->orderList->orders[2]->ingredients[0]),
              JsonUtil::ToJson(*order->ingredients[0]));

    // Taken once before the loop, so the quests that come as replacements aren't cancelled in
    // their turn.
    const auto quests = Farm()->questData->quests;
    for (const auto& quest : quests) {
        QuestCancelApi next;
        next.questId = quest->id;
        next.canceledAt = client.now;
        // Only quests of kind 2 are exchanged here. The new one gets its own id but keeps the
        // index of the old.
        if (quest->kind != 2) continue;
        const auto other = client.Call(next);
        ASSERT_TRUE(other);
        EXPECT_NE(other->id, quest->id);
        EXPECT_EQ(other->index, quest->index);
        EXPECT_GT(other->goal, 0);
    }
}

TEST_F(FeaturesTest, SellsEachGoodOnce) {
    IAPJewelDebugApi jewels;
    jewels.productId = "olvo.jewel.300";
    jewels.debugReceipt = Rec<UserData::DebugReceipt>::New(UserData::DebugReceipt{"receipt-1", client.now});
    ASSERT_TRUE(client.Call(jewels));
    // The same receipt must not pay out twice. The repeat is answered with 409, unlike the 400 for
    // goods already bought.
    EXPECT_EQ(Refusal(jewels).first, 409);

    ShopDailyBuyApi daily;
    daily.dailyShopId = Offers()->dailyShopData->dailyShopItems[4]->id;  // a tool
    daily.purchasedAt = client.now;
    ASSERT_TRUE(client.Call(daily));
    EXPECT_EQ(Refusal(daily), std::pair(400, 0));
    daily.dailyShopId = Offers()->dailyShopData->dailyShopItems[7]->id;
    EXPECT_EQ(Refusal(daily), std::pair(400, 0)) << "its shelf opens at a later level";

    const auto offers = Offers()->limitedShopData->limitedShopList;
    for (const auto& offer : offers) {
        ShopLimitedBuyApi buy;
        buy.limitedShopId = offer->id;
        buy.purchasedAt = client.now;
        const auto reply = client.Call(buy);
        ASSERT_TRUE(reply);
        // A loot box item is in the reply exactly when the offer has a list to draw from.
        EXPECT_EQ(!reply->lootBoxItem.IsNull(), !offer->lootBoxItems.empty());
        // Called directly and not through Refusal, because the second purchase may succeed: 400
        // for an offer sold once, 200 for the others.
        client.Call(buy);
        EXPECT_EQ(client.status, offer->oneTime ? 400 : 200);
    }
}

TEST_F(FeaturesTest, PresentsAreReceivedOnce) {
    InboxShowApi show;
    InboxHistoryApi history;
    // Large enough to bring the whole inbox and history on one page, which the size comparisons
    // below need.
    show.count = history.count = 100;
    const auto inbox = client.Call(show)->inboxData;
    ASSERT_FALSE(inbox->details.empty());
    InboxReceiveApi receive;
    for (const auto& entry : inbox->details) {
        EXPECT_FALSE(entry->message.starts_with("server_")) << entry->message;
        receive.inboxIds.push_back(Rec<UserData::InboxId>::New(UserData::InboxId{entry->id, entry->type}));
    }
    receive.receivedAt = client.now;
    const auto reply = client.Call(receive);
    ASSERT_TRUE(reply);
    EXPECT_FALSE(reply->boxData->boxItems.empty());
    // All entries go in one request, so the repeat contains only presents already received and is
    // refused as a whole.
    EXPECT_EQ(Refusal(receive).first, 400);
    EXPECT_TRUE(client.Call(show)->inboxData->details.empty());
    EXPECT_EQ(client.Call(history)->inboxHistoryData->histories.size(), inbox->details.size());

    LoginBonusReceiveApi bonus;
    bonus.id = Offers()->loginBonusData->loginBonuses[0]->id;
    // The count is the day of the bonus, starting at 1.
    bonus.count = 1;
    bonus.receivedAt = client.now;
    ASSERT_TRUE(client.Call(bonus));
    EXPECT_EQ(Refusal(bonus).first, 400);
    // The bonus is delivered to the inbox, which was emptied above, so it is the only entry.
    EXPECT_EQ(client.Call(show)->inboxData->details.size(), 1u);

    constexpr int64_t DAY = 24 * 3600 * 1000;
    // The steps add up to zero: one day back, then forward to the day of the first claim. Bonus 2
    // therefore has to stay refused until the clock moves a further day.
    for (const int64_t days : {-1, 1}) {  // a start with a clock that is a day behind doesn't make it due again
        client.now += days * DAY;
        ASSERT_TRUE(client.Call(LoginApi()));
    }
    bonus.count = 2;
    bonus.receivedAt = client.now;
    EXPECT_EQ(Refusal(bonus).first, 400);
    client.now += DAY;
    ASSERT_TRUE(client.Call(LoginApi()));
    bonus.receivedAt = client.now;
    EXPECT_TRUE(client.Call(bonus));
}

TEST_F(FeaturesTest, NeighboursCanBeMetVisitedAndHelped) {
    EXPECT_GE(client.Call(RecentlyUserShowApi())->userIds.size(), 12u);
    EXPECT_GT(client.Call(SocialFarmShowApi(OPEN_FARM))->farmData->farmData->tiles.size(), 50u);
    // The closed farm answers with 4001 to a visit but with 5001 to a follow or a like.
    EXPECT_EQ(Refusal(SocialFarmShowApi(PRIVATE_FARM)), std::pair(400, 4001));
    EXPECT_EQ(Refusal(FollowApi(PRIVATE_FARM)), std::pair(400, 5001));
    EXPECT_EQ(Refusal(FarmLikeApi(PRIVATE_FARM)), std::pair(400, 5001));
    EXPECT_EQ(client.Call(FarmLikeApi(OPEN_FARM))->farmLikeData->userIds, List<int32_t>({OPEN_FARM}));

    // Following comes first, because the help flag in the sync data covers the farms one follows.
    ASSERT_TRUE(client.Call(FollowApi(HELP_WANTED)));
    EXPECT_TRUE(client.Call(SyncApi())->syncData->followingUserData->helpRequested);
    EXPECT_TRUE(client.Call(SocialProfileShowApi({HELP_WANTED}))->profiles[0]->isHelpRequested);
    // Fetched once before helping, so helpRequested still tells how each slot stood before the
    // loop.
    const auto train = client.Call(SocialFarmShowApi(HELP_WANTED))->farmData->stationData->trains[0];
    for (const auto& slot : train->items) {
        StationHelpLoadApi help;
        help.targetUserId = HELP_WANTED;
        help.itemIndex = slot->index;
        help.method = 2;
        client.Call(help);
        EXPECT_EQ(client.status, slot->helpRequested ? 200 : 400);
        // A second try gives 7001 for every slot, whether it was just filled or never asked for
        // help.
        EXPECT_EQ(Refusal(help), std::pair(400, 7001));
    }
    // With the last request met, the flag has to go out again.
    EXPECT_FALSE(client.Call(SyncApi())->syncData->followingUserData->helpRequested);
}

TEST_F(FeaturesTest, SomebodyComesToHelpAndIsThanked) {
    StationHelpRequestApi ask;
    ask.itemIndex = 2;
    ASSERT_TRUE(client.Call(ask));
    // Help isn't instant: nothing is reported right after asking, and five minutes later it has
    // come.
    EXPECT_TRUE(client.Call(SyncApi())->syncData->helpedTrainData->latestIndexes.empty());
    client.now += 5 * 60 * 1000;
    // The 0 isn't the slot, which has index 2; it fits the train, read below as trains[0].
    EXPECT_EQ(client.Call(SyncApi())->syncData->helpedTrainData->latestIndexes, List<int32_t>({0}));
    const auto train = client.Call(StationShowApi())->stationData->trains[0];
    EXPECT_TRUE(train->items[2]->helpCompleted);
    EXPECT_NE(train->items[2]->helperName, "");
    StationSendHelpRewardApi thank;
    thank.itemIndex = 2;
    // The helped slot counts as loaded once the helper has been thanked, and that also clears the
    // report in the sync data.
    EXPECT_TRUE(client.Call(thank)->train->items[2]->loaded);
    EXPECT_TRUE(client.Call(SyncApi())->syncData->helpedTrainData->latestIndexes.empty());
}

TEST_F(FeaturesTest, AGuestLeavesThanksAndATrophy) {
    client.now += int64_t(3) * 24 * 3600 * 1000;  // Monday
    ASSERT_TRUE(client.Call(LoginApi()));
    VisitorEventStartApi join;
    join.eventId = Offers()->visitorEventData->visitorEvent->id;
    join.startedAt = client.now;
    const auto joined = client.Call(join);
    ASSERT_TRUE(joined);
    EXPECT_TRUE(joined->status->initialized);
    VisitorEventTopShowApi top;
    top.eventId = join.eventId;
    const auto rows = client.Call(top)->statusList;
    // Thirteen rows, in line with the rank of 13 that a visit without points gets in FarmsTest.
    // Equal points may stand side by side.
    EXPECT_EQ(rows.size(), 13u);
    for (size_t i = 1; i < rows.size(); i++) EXPECT_GE(rows[i - 1]->point, rows[i]->point);

    client.now += int64_t(7) * 24 * 3600 * 1000;
    // This login closes the visit of the past week, so it has to come before the offers and the
    // history are read.
    const size_t presents = client.Call(LoginApi())->gameData->inboxData->details.size();
    EXPECT_NE(Offers()->visitorEventData->visitorEvent->id, join.eventId);
    EXPECT_FALSE(Offers()->visitorEventData->status->initialized);
    EventHistoryShowApi history;
    history.targetUserID = client.userId;
    const auto past = client.Call(history)->eventHistoryList;
    ASSERT_EQ(past.size(), 1u);
    EXPECT_EQ(past[0]->eventId, join.eventId);
    EXPECT_GT(past[0]->trophyId, 0);
    // Two presents wait in a grown account from the start; the third comes from the visit that
    // ended.
    EXPECT_EQ(presents, 3u);
}

TEST_F(FeaturesTest, AFullTrainLeavesAndComesBackWithAReward) {
    const auto train = Farm()->stationData->trains[0];
    StationLoadItemsApi load;
    load.method = 1;
    Rec<UserData::TrainData> now;
    for (const auto& slot : train->items) {
        // The train must stand still until its last slot is filled. On the first pass there is no
        // reply yet, hence the check for an empty record.
        EXPECT_TRUE(!now || now->arrivalTime == 0);
        load.itemIndex = slot->index;
        load.loadedAt = client.now;
        now = client.Call(load)->train;
    }
    EXPECT_GT(now->arrivalTime, client.now);
    StationReceiveRewardApi receive;
    // The clock is set exactly to the arrival time, so the reward has to be due at that moment and
    // not only after it.
    receive.receivedAt = client.now = now->arrivalTime;
    const auto next = client.Call(receive);
    ASSERT_TRUE(next);
    // The reply already holds the next train: standing, with an arrival time of 0, and with its
    // first slot empty.
    EXPECT_EQ(next->train->arrivalTime, 0);
    EXPECT_FALSE(next->train->items[0]->loaded);
}

TEST_F(FeaturesTest, ServesWhatItsListNamesAndPagesBelowOneFolder) {
    const auto assets = client.Call(AssetsMetaDataShowApi())->assetList;
    for (const auto& asset : assets) {
        const auto archive = Get(asset->url);
        // Size and checksum in the list must fit the bytes really served, since they are all a
        // client has to check a download by.
        EXPECT_EQ(archive->Body().size(), size_t(asset->size));
        EXPECT_EQ(HashUtil::CreateCRC32(archive->Body()), asset->crc);
    }
    EXPECT_EQ(Get(server.At("title-id"))->Text(), R"({"titleId":0})");
    for (const char* lang : {"ja", "en", "zh-tw"}) {
        // The query after the question mark must not become part of the file name. HEAD is enough,
        // as only the status and the date are read.
        const auto page = Get(server.Site(std::string("notice/linux/") + lang + "/index.html?123"), Http::Method::HEAD);
        EXPECT_EQ(page->Status(), 200);
        EXPECT_TRUE(DateTimeUtil::ParseHttpHeaderDate(*page->FindHeader("Last-Modified")));
    }
    // Paths that climb out of the folder, plainly, percent-encoded or by way of a real subfolder,
    // a folder by itself and an absolute path. The exact refusal is left open; it just must not be
    // 200.
    for (const char* path :
         {"../tables/item.json", "%2e%2e/tables/item.json", "notice/../../tables/item.json", "notice", "/etc/passwd"})
        EXPECT_NE(Get(server.Site(path))->Status(), 200) << path;
}

}  // namespace Olvo
