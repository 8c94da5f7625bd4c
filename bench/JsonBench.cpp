// Reading a 2 MB table document into records, against the bare parse of the same bytes.

#include <simdjson.h>
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>

#include "base/Format.h"
#include "base/JsonType.h"

namespace Olvo {

struct BenchKey {
    int32_t id = 0;
    bool enabled = false;
    FIELDS(BenchKey, id, enabled)
};

struct BenchItem : BenchKey {
    using Base = BenchKey;
    int32_t type = 0, sort = 0, jewel = 0, decoId = 0, unlockLv = 0, xp = 0, time = 0, orderXp = 0, orderCoin = 0;
    int32_t coinCost = 0, visitorPoint = 0;
    List<int32_t> ingredients;
    FIELDS(BenchItem, type, sort, jewel, decoId, unlockLv, xp, time, orderXp, orderCoin, coinCost, visitorPoint,
           ingredients)
};

struct BenchText {
    Str key, ja, en, zhTw;
    FIELDS(BenchText, key, ja, en, zhTw)
};

struct BenchTables {
    List<BenchItem> items;
    List<BenchText> texts;
    FIELDS(BenchTables, items, texts)
};

}  // namespace Olvo

JSON_TYPE(Olvo::BenchTables)

using namespace Olvo;

static constexpr double ALLOWED = 2.5;
static constexpr int ROUNDS = 200;

static std::string MakeDocument() {
    std::string text = "{\"items\":[";
    for (int i = 0; i < 6500; i++) {
        text += Format(
            R"({"id":{0},"type":{1},"sort":{2},"jewel":1,"decoId":1010000,"unlockLv":{1},"xp":{3},"time":{2},)"
            R"("orderXp":{3},"orderCoin":{4},"coinCost":{1},"visitorPoint":1,"ingredients":[{0},2],"enabled":true})",
            100000 + i, i % 50, i * 10, i % 97, i % 1313);
        text += ",\n";
    }
    text.replace(text.size() - 2, 2, "],\"texts\":[");
    for (int i = 0; i < 6500; i++) {
        text += Format(
            R"({"key":"item_name_{0}","ja":"朝つゆの友 {0}","en":"Friend of the morning dew {0}","zhTw":"晨露之友 {0}"})",
            100000 + i);
        text += ",\n";
    }
    text.replace(text.size() - 2, 2, "]}");
    return text;
}

template <class F>
static void Time(double& best, F&& run) {
    const auto start = std::chrono::steady_clock::now();
    const auto result = run();  // freed after the time is taken
    best = std::min(best, std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    if (!result) std::abort();
}

int main() {
    const std::string text = MakeDocument();
    simdjson::dom::parser parser;
    double bare = 1e9, ours = 1e9;
    for (int i = 0; i < ROUNDS; i++) {  // in turn, so that a busy machine slows both
        Time(bare, [&] { return parser.parse(text).error() == simdjson::SUCCESS; });
        Time(ours, [&] { return JsonUtil::ToObject<BenchTables>(text); });
    }
    std::printf("json: %.1f MB, bare parse %.2f ms, into records %.2f ms, ratio %.2f (at most %.1f)\n",
                double(text.size()) / 1e6, bare, ours, ours / bare, ALLOWED);
    return ours / bare <= ALLOWED ? 0 : 1;
}
