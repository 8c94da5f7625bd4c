/*
 * Tests sessions, resends, restarts, moves to another device, names and ordered faults by talking
 * to the server through RawClient. Every test has a server of its own and an account that SetUp
 * has entered. To play a client whose reply went missing, the tests put back an older session id
 * and key or post the same packed bytes again. Refusals are read from status and errorCode, since
 * Call then gives only null.
 */
#include <gtest/gtest.h>

#include <cstdlib>

#include "RawClient.h"
#include "base/CompressUtil.h"
#include "rules/api/AccountMessages.h"
#include "rules/api/FarmMessages.h"
#include "rules/api/OrderMessages.h"
#include "rules/net/BatchActions.h"
#include "server/Database.h"

namespace Olvo {

using namespace Net::Api;

class SessionTest : public testing::Test {
protected:
    ServerProcess server;
    // Declared after server because it keeps a reference to it.
    RawClient client{server};

    void SetUp() override {
        client.Enter();
        ASSERT_GE(client.userId, 100000000);
        ASSERT_EQ(client.key.size(), 16u);
    }

    // Gives the status and not the reply, so that refused names can be checked in the same way as
    // accepted ones.
    int RenameTo(const char* name, const char* lang = "EN") {
        FarmRenameApi rename;
        rename.name = name;
        rename.lang = lang;
        client.Call(rename);
        return client.status;
    }
    // Takes the client by reference, as the call moves it on to its next session.
    std::string NameOf(RawClient& asking) {
        const auto reply = asking.Call(ShowUserData1Api());
        return reply ? reply->userData1->coreData->name : "no reply";
    }
};

TEST_F(SessionTest, EachReplyBringsAnotherSession) {
    std::string before;
    // Each round works only because Call adopted the session of the reply before. An id is
    // compared with its predecessor alone, not with all earlier ones.
    for (int i = 0; i < 1000; i++) {
        ASSERT_TRUE(client.Call(ItemsShowApi())) << i << ": " << client.status;
        ASSERT_NE(client.sessionId, before);
        before = client.sessionId;
    }
}

TEST_F(SessionTest, AResendIsAnsweredAgainButNotDoneAgain) {
    ASSERT_TRUE(client.Call(LoginApi()));
    const int32_t orderId = client.Call(ShowUserData1Api())->userData1->orderList->orders[0]->orderId;
    OrderDeliverApi deliver;
    deliver.orderId = orderId;
    server.Trouble(R"([{"path":"api/v1/orders/deliver","lost":true}])");
    // Packed once and posted three times. Packing again would give it another time, and the server
    // would see a new request.
    const RawClient::Sent sent = client.Pack(deliver);
    ASSERT_TRUE(client.Post(sent)->IsNetworkError());

    const auto first = client.Open<OrderDeliverApi>(client.Post(sent));
    ASSERT_TRUE(first);
    const auto again = client.Open<OrderDeliverApi>(client.Post(sent));
    ASSERT_TRUE(again);
    EXPECT_EQ(JsonUtil::ToJson(*first), JsonUtil::ToJson(*again));
    // The list still holds the order that the first reply brought; a second delivery would have
    // replaced it.
    const auto held = client.Call(ShowUserData1Api())->userData1->orderList->orders[0];
    EXPECT_EQ(held->coin, first->coin);
    EXPECT_EQ(held->ingredients[0]->itemId, first->ingredients[0]->itemId);
}

TEST_F(SessionTest, ALostReplyLeavesTheLastSessionsAtWork) {
    const std::string id = client.sessionId;
    const Bytes key = client.key;
    // Puts the same id and key back before every call, because Call adopts the new session each
    // time. To the server this looks like a client that never got its replies.
    const auto dropReplies = [&](int count) {
        for (int i = 0; i < count; i++) {
            client.sessionId = id;
            client.key = key;
            client.Call(ItemsShowApi());
        }
        return client.status;
    };
    // The count runs on between the two lines: four calls with the same session are answered, the
    // fifth is refused.
    EXPECT_EQ(dropReplies(4), 200);
    EXPECT_EQ(dropReplies(1), 401);
    EXPECT_EQ(client.errorCode, 1001);
}

TEST_F(SessionTest, ANewSessionEndsTheOldOnes) {
    const std::string id = client.sessionId;
    const Bytes key = client.key;
    CreateSessionApi session;
    session.uuid = client.uuid;
    ASSERT_TRUE(client.Call(session));
    ASSERT_TRUE(client.Call(ItemsShowApi()));
    // This session was still good when the new one was made, so only the new one can have ended
    // it.
    client.sessionId = id;
    client.key = key;
    EXPECT_FALSE(client.Call(ItemsShowApi()));
    EXPECT_EQ(client.status, 401);
    // An unknown uuid gives 400, unlike an ended session with its 401.
    session.uuid = "somebody else";
    EXPECT_FALSE(client.Call(session));
    EXPECT_EQ(client.status, 400);
}

TEST_F(SessionTest, NobodySpeaksForAnother) {
    RawClient other(server);
    other.Enter();
    ShowUserData1Api api;
    // Pack fills in the user only where it is 0, so the foreign id goes out under the client's own
    // session.
    api.userId = other.userId;
    EXPECT_FALSE(client.Call(api));
    EXPECT_EQ(client.status, 400);
}

TEST_F(SessionTest, AKillLosesNothingThatWasAnswered) {
    BatchFarmUpdateApi batch;
    PlantCreateAction plant;
    plant.t = client.now;
    plant.facilityId = 1010001;
    plant.itemId = 100000;
    batch.actions.push_back({plant.type, JsonUtil::ToJson(plant)});
    for (int i = 0; i < 5; i++) {
        ASSERT_EQ(RenameTo(("Farm " + std::to_string(i)).c_str()), 200);
        // Packed before the kill, so the bytes carry a session from the server's earlier life. No
        // new session is made after the restart, so the old one and its key must have survived.
        const RawClient::Sent sent = client.Pack(batch);
        server.Kill();
        EXPECT_TRUE(client.Post(sent)->IsNetworkError());
        server.Start();
        ASSERT_TRUE(client.Open<BatchFarmUpdateApi>(client.Post(sent))) << client.status;
        // The rename was answered just before the kill, so it must be there afterwards.
        EXPECT_EQ(NameOf(client), "Farm " + std::to_string(i));
    }
}

TEST_F(SessionTest, AnAccountMovesOnceWithItsCode) {
    const auto code = client.Call(ModelChangeShowApi());
    ASSERT_TRUE(code);
    ASSERT_EQ(RenameTo("Moving farm"), 200);

    RawClient phone(server);
    ModelChangeChangeApi change;
    change.userId = client.userId;
    change.token = "wrong" + code->token;
    EXPECT_FALSE(phone.Call(change));
    EXPECT_EQ(phone.status, 400);
    // Only the status tells of a wrong code; no error code comes with it.
    EXPECT_EQ(phone.errorCode, 0);

    change.token = code->token;
    const auto moved = phone.Call(change);
    ASSERT_TRUE(moved);
    // Plays a phone that lost the reply. The same bytes must bring the same uuid, or the farm
    // would be out of reach on both devices.
    const auto resent = phone.Open<ModelChangeChangeApi>(phone.Post(phone.last));
    ASSERT_TRUE(resent);
    EXPECT_EQ(moved->uuid, resent->uuid);
    // Copied now, because the next call overwrites last.
    const auto theMove = phone.last;

    phone.userId = client.userId;
    CreateSessionApi session;
    session.uuid = moved->uuid;
    ASSERT_TRUE(phone.Call(session));
    EXPECT_EQ(NameOf(phone), "Moving farm");
    // The phone's new session has shut out the old device.
    EXPECT_FALSE(client.Call(ItemsShowApi()));
    EXPECT_EQ(client.status, 401);

    // Until the new device is in, its reply may have been lost; then the code is used up.
    ASSERT_TRUE(phone.Call(LoginApi()));
    RawClient another(server);
    EXPECT_FALSE(another.Call(change));
    EXPECT_EQ(another.status, 400);
    EXPECT_FALSE(another.Open<ModelChangeChangeApi>(another.Post(theMove)));  // nor do the same bytes bring the secret
}

TEST_F(SessionTest, ACodeIsShownAgainThoughTheStoreHoldsNoSecret) {
    const std::string code = client.Call(ModelChangeShowApi())->token;
    // A new process has nothing in memory, so the code must come back without it.
    server.Kill();
    server.Start();
    CreateSessionApi session;
    session.uuid = client.uuid;
    ASSERT_TRUE(client.Call(session));
    EXPECT_EQ(client.Call(ModelChangeShowApi())->token, code);

    std::string held;
    // Adds every column of every row to held, both as it stands and decompressed, as a secret
    // inside packed data would not be found otherwise. What cannot be decompressed adds nothing
    // the second time.
    const auto readStore = [&] {
        Server::Database store(server.folder / "accounts.db", Server::Database::Access::READ);
        for (const std::string& table : store.Tables())
            for (Server::Statement rows = store.Prepare("SELECT * FROM " + table); rows.Next();)
                for (int column = 0; column < rows.Columns(); column++) {
                    const Bytes inflated = CompressUtil::Decompress(rows.Blob(column)).value_or(Bytes());
                    held += rows.Text(column) + std::string(inflated.begin(), inflated.end());
                }
    };
    readStore();
    ModelChangeChangeApi change;
    change.userId = client.userId;
    change.token = code;
    RawClient phone(server);
    const auto moved = phone.Call(change);
    ASSERT_TRUE(moved);
    // Read again after the move, which may have written something new; the first reading stays in
    // held, so both states are searched.
    readStore();
    const std::string secrets[] = {code, client.sessionId, {client.key.begin(), client.key.end()}, moved->uuid};
    for (const std::string& secret : secrets) EXPECT_EQ(held.find(secret), std::string::npos) << &secret - secrets;

    phone.userId = client.userId;
    session.uuid = moved->uuid;
    ASSERT_TRUE(phone.Call(session));
    // The account has changed hands, so a code shown to the former device must not open it any
    // more.
    EXPECT_NE(phone.Call(ModelChangeShowApi())->token, code) << "the old device knows that one";
}

TEST_F(SessionTest, TheSpareKeyOpensOnlyTheFarmThatLivesHere) {
    // Tries the move from a fresh client without a session and tells whether it was accepted.
    const auto move = [](const ServerProcess& at, int userId, const std::string& code) {
        ModelChangeChangeApi change;
        change.userId = userId;
        change.token = code;
        return !RawClient(at).Call(change).IsNull();
    };
    EXPECT_FALSE(move(server, client.userId, "")) << "a shared server has none";

    ServerProcess own({"--own"});
    // There is no farm here yet, so the key names nobody.
    EXPECT_EQ(own.spareKey.userId, 0);
    RawClient earlier(own), latest(own);
    earlier.Enter();
    latest.Enter();
    // Start replaces spareKey, so the code from before has to be copied first.
    const std::string shown = latest.Call(ModelChangeShowApi())->token, oldSpare = own.spareKey.code;
    own.Kill();
    own.Start();
    // Of the two farms, the key is for the one entered last. The checks below try it on the other
    // farm, try the code from before the restart, and try it again once the farm has moved away
    // with its shown code.
    EXPECT_EQ(own.spareKey.userId, latest.userId);
    EXPECT_FALSE(move(own, earlier.userId, own.spareKey.code));
    EXPECT_FALSE(move(own, latest.userId, oldSpare));
    ASSERT_TRUE(move(own, latest.userId, shown));
    EXPECT_FALSE(move(own, latest.userId, own.spareKey.code)) << "it lives on another device now";
}

TEST_F(SessionTest, ItsPortsAreItsOwn) {
    const std::string port = std::to_string(server.Port());
    // Asks for the port that the first server holds. It ends without its ready line, so the port
    // stays 0, and the first server must go on answering.
    ServerProcess second({"--port", port});
    EXPECT_EQ(second.Port(), 0);  // it did not start
    EXPECT_TRUE(client.Call(ItemsShowApi()));
}

TEST_F(SessionTest, RefusesNamesThatCannotBeShown) {
    // Empty, blank, with a line break, far too long, and one character too many: the last has 16
    // where 15 are allowed.
    for (const char* name :
         {"", "   ", "two\nlines", "a name that is longer than any board over the gate of a farm could ever show",
          "Sixteen letters."})
        EXPECT_EQ(RenameTo(name), 400) << name;
    // In UTF-8 these fifteen characters take 45 bytes, so the limit has to count characters, not
    // bytes.
    EXPECT_EQ(RenameTo("ねこといぬとうしとにわとりの農"), 200) << "fifteen characters";
    // The name is fine here; the language alone is refused.
    EXPECT_EQ(RenameTo("Fine", "XX"), 400);
}

TEST_F(SessionTest, AnswersWithTheOrderedFaults) {
    // Both faults fit any path, yet each is used up by one request, in the order given: the first
    // post gets the 503, the second the newer version, the third the usual reply.
    server.Trouble(R"([{"path":"*","status":503,"body":"{\"maintenanceUrl\":\"http://a/\",\"firstRelease\":true}"},
              {"path":"*","newerMaster":1}])");
    // Posted without Call, which would drop the body and headers of a refused request.
    const auto closed = client.Post(client.Pack(ItemsShowApi()));
    EXPECT_EQ(closed->Status(), 503);
    EXPECT_EQ(JsonUtil::ToObject<MaintenanceResponse>(closed->Text())->maintenanceUrl, "http://a/");
    const auto newer = client.Post(client.Pack(ItemsShowApi()));
    const int version = std::atoi(newer->FindHeader("x-kelo-master-json-version")->c_str());
    const auto usual = client.Post(client.Pack(ItemsShowApi()));
    EXPECT_GT(version, 1);
    // The fault added 1 to the usual version: if that is 5, the second reply said 6.
    EXPECT_EQ(std::atoi(usual->FindHeader("x-kelo-master-json-version")->c_str()), version - 1);
}

}  // namespace Olvo
