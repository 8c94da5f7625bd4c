/*
 * Checks how requests, replies and batch actions turn into JSON and what they hold from the moment
 * they are made. The first tests walk the type lists AllRequests and AllBatchActions, so a type
 * added there is checked without a new test. The later ones compare exact texts, where the names,
 * the order of members and the written nulls all count.
 */
#include <gtest/gtest.h>

#include <set>

#include "../Filled.h"
#include "rules/api/AllMessages.h"
#include "rules/master/MasterRecords.h"

namespace Olvo::Net::Api {

// Walks by type, not by object: the lambda is instantiated for each request, and its reply type is
// taken from the request itself.
TEST(Messages, KeepEveryMemberOnTheirWay) {
    AllRequests::ForEach([]<class Request>() {
        ExpectKeepsEveryMember<Request>(Request::PATH.Path);
        ExpectKeepsEveryMember<typename Request::Response>(std::string("reply of ") + Request::PATH.Path);
    });
    AllBatchActions::ForEach([]<class Action>() { ExpectKeepsEveryMember<Action>(Action().type); });
}

// An insert that finds its text already in the set returns false, which reports the duplicate. The
// paths that are not encrypted are collected and compared with a fixed list, so opening another
// one fails here until the list is changed too.
TEST(Messages, GoToPathsOfTheirOwn) {
    std::set<std::string> paths, open;
    AllRequests::ForEach([&]<class Request>() {
        EXPECT_TRUE(paths.insert(Request::PATH.Path).second) << Request::PATH.Path;
        if (!Request::PATH.IsCrypt) open.insert(Request::PATH.Path);
    });
    EXPECT_EQ(open,
              (std::set<std::string>{"api/v1/users/create", "api/v1/sessions/create", "api/v1/model-change/change"}));
    std::set<std::string> actions;
    AllBatchActions::ForEach([&]<class Action>() { EXPECT_TRUE(actions.insert(Action().type).second); });
}

// A visitor for EachField, which hands over each member's type and name. It gathers the names of
// the 64-bit members, without repeats.
struct WideNumbers {
    std::set<std::string> names;

    template <class Member>
    void Add(const char* name, size_t) {
        if (std::is_same_v<Member, int64_t>) names.insert(name);
    }
};

// The server takes all of them for times, and refuses a request with an impossible one.
TEST(Messages, UseWideNumbersForTimesOnly) {
    WideNumbers wide;
    AllRequests::ForEach([&wide]<class Request>() { Request::EachField(wide); });
    for (const std::string& name : wide.names)
        EXPECT_TRUE(name.ends_with("At") || name.ends_with("Time") ||
                    std::set<std::string>({"t", "t1", "t2", "s", "e"}).contains(name))
            << name;
    // Without this, a walk that found no wide members would pass, as the loop above would have
    // nothing to check.
    EXPECT_GT(wide.names.size(), 20u);
}

// The server reads these texts by name, and the order of members is part of the contract.
TEST(Messages, HaveTheirText) {
    // Members that were not set are still written, as null or 0, and the shared userId and t come
    // after the request's own.
    EXPECT_EQ(JsonUtil::ToJson(LoginApi()),
              R"({"appVersion":null,"deviceDetail":null,"lang":null,"platform":0,"loginTime":0,"userId":0,"t":0})");
    EXPECT_EQ(AssetsMetaDataShowApi().appVersion, ApiConstants::APP_VERSION);
    EXPECT_EQ(JsonUtil::ToJson(FollowApi(42)), R"({"followUserId":42,"userId":0,"t":0})");
    EXPECT_EQ(JsonUtil::ToJson(WarehouseExpandApi()),
              R"({"updatedStatus":null,"updatedStatusRaw":null,"userId":0,"t":0})");

    // A reply that is itself a record carries the session before the record's members.
    OrderApiResponse order;
    order.session = Rec<SessionData>::New();
    order.session->cryptoKey = Bytes(16);
    order.orderId = 3;
    order.ingredients = {Rec<ItemCount>::New(ItemCount{5, 2})};
    EXPECT_EQ(JsonUtil::ToJson(order),
              R"({"session":{"cryptoKey":"AAAAAAAAAAAAAAAAAAAAAA==","sessionId":null},"orderId":3,"coin":0,"xp":0,)"
              R"("ingredients":[{"itemId":5,"count":2}],"lockStartTime":0,"lockEndTime":0})");
}

// The time is taken when the message is constructed, so the scope has to exist first.
// PlantShortenAction is the exception: it starts at 0, and whoever makes it fills in the time.
TEST(Messages, CarryTheTimeAtWhichTheyWereMade) {
    Clock::DeviceTimeScope at(1234);
    EXPECT_EQ(JsonUtil::ToJson(ProductionFacilityShortenApi()),
              R"({"shortenedAt":1234,"facilityId":0,"updatedStatus":null,"updatedStatusRaw":null,"userId":0,"t":0})");
    EXPECT_EQ(ProductionFacilityCompleteApi().completedAt, 1234);
    EXPECT_EQ(FarmExpandApi(7).expandedAt, 1234);
    EXPECT_EQ(FarmLikeApi(7).likedAt, 1234);
    EXPECT_EQ(StoriesInit().initAt, 1234);
    EXPECT_EQ(AnimalShortenAction().shortenedAt, 1234);
    EXPECT_EQ(FactoryShortenAction().shortenedAt, 1234);
    EXPECT_EQ(PlantShortenAction().shortenedAt, 0);
}

TEST(Messages, BatchedActionsTravelAsTextInTheirBatch) {
    PlantHarvestAction harvest;
    harvest.facilityId = 3;
    harvest.itemId = 5;
    harvest.harvestedAt = 9;
    EXPECT_EQ(JsonUtil::ToJson(harvest),
              R"({"facilityId":3,"itemId":5,"harvestedAt":9,"updatedStatus":null,"updatedStatusRaw":null,"t":0})");
    DecoCheckAction check;
    check.decoIds = {8};

    BatchFarmUpdateApi batch;
    // The action is written to JSON first and then carried as a string, which is why its quotes
    // come out escaped. Its type is not part of that inner text and has to travel beside it.
    batch.actions = {BatchActionValue{check.type, JsonUtil::ToJson(check)}};
    EXPECT_EQ(JsonUtil::ToJson(batch),
              R"({"actions":[{"type":"deco-check","action":"{\"decoIds\":[8],\"t\":0}"}],"userId":0,"t":0})");
}

}  // namespace Olvo::Net::Api
