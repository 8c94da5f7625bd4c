/*
 * Sends the server messages and actions whose numbers and empty values were swapped for odd ones,
 * then checks that it still answers and that the farm is within sane bounds. Spoil works on the
 * JSON text of a default message, drawing on Number and Value, and the result goes out through
 * RawClient, which leaves the HTTP status to look at. The later tests aim at single edges:
 * impossible times, places off the farm and a very long list. Each test has a server and a client
 * of its own, and the client must Enter before anything else.
 */
#include <random>

#include <gtest/gtest.h>

#include "RawClient.h"
#include "rules/api/AllMessages.h"

namespace Olvo {

using namespace Net::Api;

// Whatever a damaged or ill-meant client says, the server stays and the farm stays whole.
class OddTest : public testing::Test {
protected:
    static constexpr int ROUNDS = 12;

    ServerProcess server{{"--start", "grown"}};
    RawClient client{server};
    // The fixed seed makes every run draw the same sequence, so a failure can be repeated.
    std::mt19937 random{7};

    std::string Number() {
        static const char* const ODD[] = {"-1",          "0",          "1",         "2",        "5",       "99",
                                          "-2147483648", "2147483647", "100000",    "300000",   "400002",  "91001",
                                          "93001",       "1010001",    "1020001",   "1030001",  "1040001", "1040002",
                                          "1025025",     "100000000",  "100000003", "100000012"};
        return ODD[random() % std::size(ODD)];
    }

    // Gives an array, a map with a numeric key, a quoted number or null again. Many of these do
    // not suit the field they land in, which is intended.
    std::string Value() {
        switch (random() % 4) {
            case 0: return "[" + Number() + "," + Number() + "]";
            case 1: return "{\"" + Number() + "\":" + Number() + "}";
            case 2: return "\"" + Number() + "\"";
            default: return "null";
        }
    }

    // Other numbers, and something where there was nothing.
    std::string Spoil(const std::string& json) {
        std::string spoilt;
        for (size_t i = 0; i < json.size(); i++) {
            // The match is five characters long; four are skipped here and the loop's own step
            // takes the fifth.
            if (json.compare(i, 5, ":null") == 0) spoilt += ":" + Value(), i += 4;
            else if (json.compare(i, 2, ":0") == 0) spoilt += ":" + Number(), i++;
            else spoilt += json[i];
        }
        return spoilt;
    }

    template <class Request>
    void Send(const Request& request) {
        // Goes back through the message type, because Call takes a typed request. Text that no
        // longer fits the type is dropped without being sent.
        const auto told = JsonUtil::ToObject<Request>(Spoil(JsonUtil::ToJson(request)));
        if (!told) return;
        client.Call(*told);
        // The server may accept, refuse or report a conflict; any other status, such as 500, fails
        // the test.
        ASSERT_TRUE(client.status == 200 || client.status == 400 || client.status == 409)
            << Request::PATH.Path << " " << client.status << " " << JsonUtil::ToJson(*told);
    }

    // A few things more or less, but nothing owed and no riches.
    void ExpectSoundFarm() {
        const auto reply = client.Call(ShowUserData1Api());
        ASSERT_TRUE(reply) << client.status;
        const UserData::UserData1& farm = *reply->userData1;
        // Above 99 the numbers sent begin at 91001, so one of them taken straight for a count
        // breaks the limit of 1000.
        for (const auto& [itemId, count] : farm.itemList->items)
            EXPECT_TRUE(count >= 0 && count < 1000) << itemId << " " << count;
        for (const auto& [decoId, count] : farm.decoList->ownDecos)
            EXPECT_TRUE(count >= 0 && count < 1000) << decoId << " " << count;
        for (int owned : {farm.coreData->coin, farm.coreData->jewelFree, farm.coreData->jewelPaid, farm.coreData->xp})
            EXPECT_TRUE(owned >= 0 && owned < 100000) << owned;
        EXPECT_LT(farm.coreData->lv, 20);
    }
};

TEST_F(OddTest, NumbersInMessages) {
    client.Enter();
    for (int round = 0; round < ROUNDS; round++)
        AllRequests::ForEach([this]<class Request>() {
            // ASSERT leaves just the function it stands in, so the failure is asked for here to
            // skip the remaining types.
            if (HasFatalFailure() || std::is_same_v<Request, CreateSessionApi>) return;
            Request request;
            // Messages that name a user get the real id. Being neither 0 nor null, it is not
            // replaced by Spoil and the message reaches the player's own records.
            if constexpr (requires { request.userId; }) request.userId = client.userId;
            Send(request);
        });
    ExpectSoundFarm();
}

TEST_F(OddTest, NumbersInActions) {
    client.Enter();
    for (int round = 0; round < ROUNDS; round++)
        AllBatchActions::ForEach([this]<class Action>() {
            if (HasFatalFailure()) return;
            BatchFarmUpdateApi batch;
            // Only the action's own text is spoilt; its type and the batch around it stay sound,
            // so the server gets as far as reading the action.
            batch.actions = {{Action().type, Spoil(JsonUtil::ToJson(Action()))}};
            client.Call(batch);
            ASSERT_TRUE(client.status == 200 || client.status == 400)
                << batch.actions[0].action << " " << client.status;
        });
    ExpectSoundFarm();
}

TEST_F(OddTest, MessagesFromBeforeOrAfterAllTimeAreRefused) {
    client.Enter();
    for (const int64_t time : {INT64_MIN, int64_t(0), INT64_MAX - 1}) {
        client.now = time;
        EXPECT_FALSE(client.Call(SyncApi()));
        EXPECT_EQ(client.status, 400) << time;
    }
    // Back to a sensible time, so that the refusal below is due to usedAt and not to the time of
    // the message.
    client.now = 1766725200000;
    SpecialItemUseApi use;
    use.itemId = 92003;
    use.usedAt = INT64_MAX;
    EXPECT_FALSE(client.Call(use));
    EXPECT_EQ(client.status, 400);
}

TEST_F(OddTest, ActionsAtTheEdgesOfTimeAndOfTheFarm) {
    client.Enter();
    const auto farm = [this] { return client.Call(ShowUserData1Api())->userData1; };
    const auto send = [this](const auto& action) {
        BatchFarmUpdateApi batch;
        batch.actions = {{action.type, JsonUtil::ToJson(action)}};
        EXPECT_TRUE(client.Call(batch)) << action.type;
    };
    const auto before = farm();
    // One step and very far beyond either end of the farm. The batch is accepted, yet the tile
    // stays where it was.
    for (const int far : {INT32_MIN, -1, 100, INT32_MAX}) {
        DecoMoveAction move;
        move.previousX = before->farmData->tiles[0]->x;
        move.previousY = before->farmData->tiles[0]->y;
        move.currentX = move.currentY = far;
        send(move);
    }
    // Compares the whole farm, so a side effect of the four moves would show as well.
    EXPECT_EQ(JsonUtil::ToJson(*farm()), JsonUtil::ToJson(*before));

    constexpr int FIELD = 1010001;
    PlantHarvestAction harvest;
    PlantCreateAction plant;
    harvest.facilityId = plant.facilityId = FIELD;
    // The latest time there is; adding the growing time to it would overflow.
    harvest.harvestedAt = plant.plantedAt = INT64_MAX;
    plant.itemId = 100000;
    send(harvest);
    send(plant);
    const auto field = farm()->facilityList->facilities[FIELD];
    EXPECT_GT(field->cropStartTime, client.now);
    // An end after the start is possible only if the start was brought below INT64_MAX first.
    EXPECT_GT(field->cropEndTime, field->cropStartTime);
}

// Searching the list for each of them would take minutes.
TEST_F(OddTest, VeryManyStoriesAreRememberedOnce) {
    constexpr int MANY = 200'000;
    client.Enter();
    const auto known = [this] { return client.Call(ShowUserData2Api())->userData2->storyData->generalStories.size(); };
    const size_t before = known();
    GeneralStoryCompleApi read;
    // The remainder is taken by 199,990, so the last ten of the 200,000 ids repeat the first ten
    // and 199,990 different ones are left.
    for (int i = 0; i < MANY; i++) read.readIds.push_back(1'000'000 + i % (MANY - 10));
    ASSERT_TRUE(client.Call(read));
    EXPECT_EQ(known(), before + MANY - 10);
}

}  // namespace Olvo
