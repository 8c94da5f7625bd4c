#include "base/Json.h"

#include <gtest/gtest.h>
#include <simdjson.h>

#include "base/JsonType.h"
#include "base/Random.h"

namespace Olvo {

enum class Season { SPRING = 0, AUTUMN = 2 };
ENUM_NAMES(Season, SPRING, AUTUMN)

struct Basket {
    int32_t itemId = 0;
    int64_t pickedAt = 0;
    FIELDS(Basket, itemId, pickedAt)
};

struct Head {
    Str session;
    FIELDS(Head, session)
};
template <>
inline constexpr bool Json::COMES_FIRST<Head> = true;

struct Reply : Head {
    using Base = Head;
    bool closed = false;
    FIELDS(Reply, closed)
};

struct Harvest : Reply {
    using Base = Reply;
    Str note;
    float weight = 1;
    List<Rec<Basket>> baskets;
    Map<int32_t> counts;
    Map<Rec<Basket>> byField;
    Season season = Season::SPRING;
    Bytes key;
    List<int32_t> cells;
    FIELDS(Harvest, note, weight, baskets, counts, byField, season, key, cells)
};

struct Nothing {
    FIELDS(Nothing)
};

}  // namespace Olvo

JSON_TYPE(Olvo::Harvest)
JSON_TYPE(Olvo::Nothing)

namespace Olvo {

TEST(Json, WritesAllMembersInOrder) {
    Harvest harvest;
    EXPECT_EQ(JsonUtil::ToJson(harvest),
              R"({"session":null,"note":null,"weight":1,"baskets":null,"counts":null,"byField":null,)"
              R"("season":"SPRING","key":"","cells":null,"closed":false})");

    harvest.session = "s";
    harvest.note = "a\"b\\c\n\x01 ファーム";
    harvest.weight = 0.1f;
    harvest.baskets.push_back(Rec<Basket>::New(Basket{7, NEVER}));
    harvest.baskets.push_back(nullptr);
    harvest.counts[5] = 3;
    harvest.counts[-1] = 4;
    harvest.season = Season::AUTUMN;
    harvest.key = {0, 1, 2, 255};
    harvest.cells = List<int32_t>::Empty();
    const std::string text = JsonUtil::ToJson(harvest);
    EXPECT_EQ(text,
              R"({"session":"s","note":"a\"b\\c\n\u0001 ファーム","weight":0.1,)"
              R"("baskets":[{"itemId":7,"pickedAt":9223372036854775807},null],"counts":{"5":3,"-1":4},"byField":null,)"
              R"("season":"AUTUMN","key":"AAEC/w==","cells":[],"closed":false})");
    const Rec<Harvest> read = JsonUtil::ToObject<Harvest>(text);
    ASSERT_FALSE(read.IsNull());
    EXPECT_EQ(JsonUtil::ToJson(*read), text);
}

TEST(Json, ReadsInAnyOrderAndKeepsInitialisers) {
    const Rec<Harvest> read = JsonUtil::ToObject<Harvest>(
        R"( {"cells":[1,2], "unknown":{"a":[1,{"b":null}]}, "closed":true, "season":2, "cells":[3],
             "byField":{"12":{"itemId":1},"13":null}, "session":"x"} )");
    ASSERT_FALSE(read.IsNull());
    EXPECT_EQ(read->cells, List<int32_t>{3});
    EXPECT_TRUE(read->closed);
    EXPECT_EQ(read->season, Season::AUTUMN);
    EXPECT_EQ(read->weight, 1);
    EXPECT_EQ(read->session, "x");
    EXPECT_EQ(read->byField.Get(12)->itemId, 1);
    EXPECT_TRUE(read->byField.Get(13).IsNull());
    EXPECT_EQ(read->byField.Get(13)->itemId, 0);
}

TEST(Json, RefusesDamagedTextAndTellsWhere) {
    for (const char* text : {"", "{", "[]", "5", "<html>", R"({"weight":"1"})", R"({"closed":null})", R"({"closed":1})",
                             R"({"baskets":[{"itemId":1.5}]})", R"({"baskets":[{"itemId":3000000000}]})",
                             R"({"season":"WINTER"})", R"({"key":"A"})", R"({"counts":{"x":1}})", R"({"closed":true)",
                             R"({"closed":true}})", R"({"closed":true "x":1})"}) {
        std::string why;
        EXPECT_TRUE(JsonUtil::ToObject<Harvest>(text, &why).IsNull()) << text;
        EXPECT_NE(why, "") << text;
    }
    std::string why;
    JsonUtil::ToObject<Harvest>(R"({"baskets":[null,{"itemId":true}]})", &why);
    EXPECT_EQ(why, "json.baskets[1].itemId: a whole number is needed");
    EXPECT_TRUE(JsonUtil::ToObject<Harvest>("null", &(why = "")).IsNull());
    EXPECT_EQ(why, "");
}

TEST(Json, IsAsStrictAsAnotherReader) {
    Random::Seed(3);
    const std::string document =
        R"({"a":[1,-0.5e+3,{"b\u00e9\ud83d\ude00":"\n\\\"/"},[],{}, null],"ん":true,"c":false,"d":0})";
    const std::string marks = "\"\\{}[]:,0123456789eE+-. \n\tutfn\x01\x80\xff";
    simdjson::dom::parser parser;
    int accepted = 0;
    for (int i = 0; i < 50000; i++) {
        std::string text = document;
        for (int k = Random::Range(0, 3); k >= 0; k--) {
            const size_t at = size_t(Random::Range(0, int32_t(text.size())));
            const char mark = marks[size_t(Random::Range(0, int32_t(marks.size())))];
            if (Random::Range(0, 3) == 0) text.erase(at, 1);
            else if (Random::Range(0, 2) == 0) text[at] = mark;
            else text.insert(at, 1, mark);
        }
        simdjson::dom::object object;
        const simdjson::error_code error = parser.parse(text).get(object);
        if (error == simdjson::NUMBER_ERROR) continue;  // it also refuses numbers that nobody asked for
        const bool fine = error == simdjson::SUCCESS;
        ASSERT_EQ(!JsonUtil::ToObject<Nothing>(text).IsNull(), fine) << text;
        accepted += fine;
    }
    EXPECT_GT(accepted, 1000);
    const std::string deep = "{\"x\":" + std::string(100000, '[');
    EXPECT_TRUE(JsonUtil::ToObject<Nothing>(deep).IsNull());
}

TEST(Json, ReadsNumbersAndEscapes) {
    const Rec<Harvest> read = JsonUtil::ToObject<Harvest>(
        R"({"n\u006fte":"\u3093\ud83d\ude00\/\t","weight":-2.5E-1,"counts":{"-2147483648":2147483647},)"
        R"("baskets":[{"pickedAt":-9223372036854775808}]})");
    ASSERT_FALSE(read.IsNull());
    EXPECT_EQ(read->note, "ん😀/\t");
    EXPECT_EQ(read->weight, -0.25f);
    EXPECT_EQ(read->counts.Get(INT32_MIN), INT32_MAX);
    EXPECT_EQ(read->baskets[0]->pickedAt, INT64_MIN);
    for (const char* number :
         {"9223372036854775808", "-9223372036854775809", "18446744073709551617", "01", "1.0", "1e2", "-", "+1"})
        EXPECT_TRUE(JsonUtil::ToObject<Basket>("{\"pickedAt\":" + std::string(number) + "}").IsNull()) << number;

    List<Basket> many;
    for (int i = 0; i < 5000; i++) many.push_back({i, i * 1000});
    std::string text;
    Json::Write(text, &many, Json::TypeOf<List<Basket>>());
    List<Basket> again;
    ASSERT_TRUE(Json::Read(text, &again, Json::TypeOf<List<Basket>>(), nullptr));
    EXPECT_EQ(again.size(), many.size());
    EXPECT_EQ(again.back().pickedAt, 4999000);
}

}  // namespace Olvo
