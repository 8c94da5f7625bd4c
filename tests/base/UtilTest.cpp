#include <gtest/gtest.h>

#include <algorithm>

#include "base/Clock.h"
#include "base/CommonUtil.h"
#include "base/DateTimeUtil.h"
#include "base/DeviceUtil.h"
#include "base/Format.h"
#include "base/FormatUtil.h"
#include "base/HashUtil.h"
#include "base/IEnumerableExtensions.h"
#include "base/Log.h"
#include "base/ProbabilityCalclator.h"
#include "base/ScreenUtil.h"
#include "base/Types.h"
#include "base/Url.h"

namespace Olvo {

TEST(Format, FillsInThePlacesOfATextFromTheServer) {
    EXPECT_EQ(Format("{0} of {1}, {0}", 3, "トマト"), "3 of トマト, 3");
    EXPECT_EQ(Format("chara_prefab_{0:D5}{1:D2}", 42, 123), "chara_prefab_00042123");
    EXPECT_EQ(Format("{0:#,0} {1:#,0} {2:#,0} {3:#,0}", 0, 999, 1234567, -1000), "0 999 1,234,567 -1,000");
    EXPECT_EQ(Format("{0} {0:D3} {0:#,0}", INT64_MIN),
              "-9223372036854775808 -9223372036854775808 "
              "-9,223,372,036,854,775,808");
    EXPECT_EQ(Format("{0:P1} {1:F2} {2:0.##} {3:0.0} {4}", 0.125, 2.345f, 1.5, 0.05, 0.1f), "12.5% 2.35 1.5 0.1 0.1");
    // What has no argument, and what is no place at all, stays.
    EXPECT_EQ(Format("{1} {0} {x} {-1} {0", "a"), "{1} a {x} {-1} {0");
    EXPECT_EQ(Format("{{0}} {99999999999999999999} %s%n", "{0}"), "{{0}} {99999999999999999999} %s%n");
    EXPECT_EQ(Format("{0:D999999999}", 1).size(), 30u);
}

TEST(DateTimeUtil, ReadsAndWritesDates) {
    EXPECT_EQ(DateTimeUtil::ParseHttpHeaderDate("Tue, 15 Nov 1994 08:12:31 GMT"), 784887151000);
    EXPECT_EQ(DateTimeUtil::ToHttpHeaderDate(784887151000), "Tue, 15 Nov 1994 08:12:31 GMT");
    for (const char* text : {"", "Tue, 15 Nov 1994", "Tue, 31 Feb 1994 08:12:31 GMT", "Tue, 15 Nov 1994 25:12:31 GMT",
                             "Tue, 15 Nov 1994 08:12:31 UTC", "Tue, -5 Nov 1994 08:12:31 GMT"})
        EXPECT_EQ(DateTimeUtil::ParseHttpHeaderDate(text), std::nullopt) << text;
    EXPECT_EQ(DateTimeUtil::ParseSettingJST("197001010900"), 0);
    EXPECT_EQ(DateTimeUtil::ParseSettingJST("19700101090"), std::nullopt);

    setenv("TZ", "JST-9", 1);
    tzset();
    EXPECT_EQ(DateTimeUtil::ToLocalDateTimeString(784887151000, "yyyy/MM/dd HH:mm"), "1994/11/15 17:12");
    EXPECT_EQ(DateTimeUtil::ToDateTime(-1).second, 59);
}

TEST(DateTimeUtil, SumsNeverOverflow) {
    EXPECT_EQ(DateTimeUtil::AddSecondsTime(1000, 2147483), 2147484000);
    EXPECT_EQ(DateTimeUtil::AddSecondsTime(1000, 30 * 86400), 2592001000);
    EXPECT_EQ(DateTimeUtil::AddSecondsTime(100000, -60), 40000);
    EXPECT_EQ(DateTimeUtil::AddSecondsTime(0, 1.5f), 1500);
    EXPECT_EQ(DateTimeUtil::AddSecondsTime(NEVER, -1), NEVER);
    EXPECT_EQ(DateTimeUtil::AddSecondsTime(NEVER - 5, 1), NEVER);
    EXPECT_EQ(DateTimeUtil::AddSecondsTime(5, 1e30f), NEVER);
}

TEST(FormatUtil, ConvertsTheLinksOfWebPages) {
    const std::string isu = HashUtil::CreateMD5("device");
    const struct {
        const char* url;
        std::string opened;
    } cases[] = {
        {"https://site.example/a?b=c", "https://site.example/a?b=c"},
        {"kelohttps://site.example/a", "https://site.example/a?uid=12&isu=" + isu},
        {"kelohttps://site.example/a?a=1#x", "https://site.example/a?a=1&uid=12&isu=" + isu + "#x"},
    };
    for (const auto& [url, opened] : cases) EXPECT_EQ(FormatUtil::ConvertOpenUrl(url, 12, "device"), opened);
    for (const char* url :
         {"ftp://site.example/a", "a/b.html", "file:///etc/passwd", "javascript:alert(1)", "", "https://"})
        EXPECT_TRUE(FormatUtil::ConvertOpenUrl(url, 12, "device").IsNull()) << url;
    std::string query;
    FormatUtil::AppendQueryString(query, "q", "a b&c=ん", true);
    EXPECT_EQ(query, "?q=a%20b%26c%3D%E3%82%93");
}

TEST(Url, KnowsWhatLiesInsideASite) {
    const Url site = *Url::Parse("http://127.0.0.1:8011/assets/site");
    const struct {
        const char* url;
        bool inside;
    } cases[] = {
        {"http://127.0.0.1:8011/assets/site/faq/index.html?1", true},
        {"http://127.0.0.1:8011/assets/site", true},
        {"http://127.0.0.1:8011/assets/site-of-others/", false},
        {"http://127.0.0.1:8012/assets/site/", false},
        {"https://127.0.0.1:8011/assets/site/", false},
        {"http://127.0.0.1:8011/assets/site/../x", false},
        {"http://127.0.0.1:8011@other.example/assets/site/", false},
    };
    for (const auto& [url, inside] : cases) EXPECT_EQ(Url::Parse(url)->IsInside(site), inside) << url;
}

TEST(ScreenUtil, MeasuresTheLogicalScreen) {
    const struct {
        int width, height;
        float safe[4];
        int logicalWidth, logicalHeight;
        IntRect safeRect;
    } cases[] = {
        {1920, 1080, {0, 0, 1920, 1080}, 1280, 720, {0, 0, 1280, 720}},
        {2560, 1440, {0, 0, 2560, 1440}, 1280, 720, {0, 0, 1280, 720}},
        {2160, 1080, {0, 0, 2160, 1080}, 1440, 720, {0, 0, 1440, 720}},
        {2400, 1080, {80, 0, 2240, 1080}, 1600, 720, {54, 0, 1492, 720}},
        {2340, 1080, {0, 0, 2250, 1080}, 1560, 720, {60, 0, 1440, 720}},
        {2048, 1536, {0, 0, 2048, 1536}, 1280, 960, {0, 0, 1280, 960}},
        {1280, 800, {0, 0, 1280, 800}, 1280, 800, {0, 0, 1280, 800}},
    };
    EXPECT_FALSE(ScreenUtil::IsMeasured());
    for (const auto& one : cases) {
        ScreenUtil::Init(one.width, one.height, one.safe[0], one.safe[1], one.safe[2], one.safe[3]);
        EXPECT_EQ(ScreenUtil::WIDTH, one.logicalWidth) << one.width;
        EXPECT_EQ(ScreenUtil::HEIGHT, one.logicalHeight) << one.width;
        EXPECT_TRUE(ScreenUtil::SAFE_RECT == one.safeRect) << one.width;
    }
}

TEST(DeviceUtil, RefusesOnlyWeakPhones) {
    EXPECT_TRUE(DeviceUtil::IsSupported());
    DeviceUtil::Device() = {DeviceUtil::ANDROID, "phone", 4096, true};
    EXPECT_TRUE(DeviceUtil::IsSupported());
    DeviceUtil::Device().maxTextureSize = 2048;
    EXPECT_FALSE(DeviceUtil::IsSupported());
    DeviceUtil::Device() = {DeviceUtil::ANDROID, "phone", 8192, false};
    EXPECT_FALSE(DeviceUtil::IsSupported());
}

TEST(Random, DrawsInProportion) {
    Random::Seed(7);
    int hits = 0, certain = 0, never = 0, fine = 0;
    Map<int> picked;
    const std::vector<std::pair<int, float>> weights{{10, 0}, {20, 1}, {30, 3}, {40, 0}};
    for (int i = 0; i < 10000; i++) {
        hits += CommonUtil::IsTrueOrFalse(0);
        certain += CommonUtil::IsTrueOrFalse(99);
        never += CommonUtil::IsTrueOrFalse(-1);
        fine += ProbabilityCalclator::DetectFromPercent(12.5f);
        picked[ProbabilityCalclator::DetermineFromDict(weights)]++;
    }
    EXPECT_NEAR(hits, 100, 40);
    EXPECT_EQ(certain, 10000);
    EXPECT_EQ(never, 0);
    EXPECT_NEAR(fine, 1250, 150);
    EXPECT_NEAR(picked.Get(20), 2500, 200);
    EXPECT_EQ(picked.Get(20) + picked.Get(30), 10000);

    Random::Seed(5);
    const int first = Random::Range(0, 1000000);
    Random::Seed(5);
    {
        const Random::SeedScope other(9);
        Random::Range(0, 10);
    }
    EXPECT_EQ(Random::Range(0, 1000000), first);
    EXPECT_EQ(Random::Range(INT32_MIN, INT32_MIN + 1), INT32_MIN);
}

TEST(IEnumerableExtensions, WorkOnEmptyLists) {
    using namespace IEnumerableExtensions;
    const std::vector<int> none, some{4, 9, 7, 5};
    EXPECT_EQ(TakeRandomOne(none), 0);
    EXPECT_TRUE(TakeRandomByCount(none, 3).empty());
    const std::vector<int> taken = TakeRandomByCount(some, 9);  // more than there are
    EXPECT_EQ(taken.size(), 9u);
    for (const int one : taken) EXPECT_EQ(std::ranges::count(some, one), 1);
    EXPECT_EQ(MaxOrDefault(
                  none, [](int x) { return x; }, -1),
              -1);
    EXPECT_EQ(MaxOrDefault(
                  some, [](int x) { return -x; }, 100),
              -4);
    std::vector<int> mixed = Shuffle(some);
    std::sort(mixed.begin(), mixed.end());
    EXPECT_EQ(mixed, (std::vector<int>{4, 5, 7, 9}));
}

TEST(Clock, TheDevicesTimeRunsBackOnlyAtALogin) {
    Clock::Simulate(1'000'000);
    Clock::FollowDevice();
    Clock::MoveDeviceClock(5000);
    EXPECT_EQ(Clock::DeviceNow(), 1'005'000);
    Clock::MoveDeviceClock(-400'000);
    Clock::NextFrame(1);
    EXPECT_EQ(Clock::DeviceNow(), 1'006'000);
    Clock::MoveDeviceClock(400'000);
    EXPECT_EQ(Clock::DeviceNow(), 1'006'000);
    Clock::MoveDeviceClock(-5000);
    Clock::FollowDevice();
    EXPECT_EQ(Clock::DeviceNow(), 1'001'000);
}

TEST(CommonUtil, SpreadsHeavyActionsOverFrames) {
    Clock::Simulate(0);
    RoutineOwner owner;
    std::vector<std::function<void()>> actions;
    int done = 0;
    bool completed = false;
    for (int i = 0; i < 4; i++)
        actions.push_back([&done, i] {
            done++;
            if (i == 1) Clock::NextFrame(0.02);  // this one takes its time
        });
    owner.Start(CommonUtil::DoHeavyActions(actions, [&] { completed = true; }));
    EXPECT_EQ(done, 2);
    Clock::NextFrame(0.016);
    Routines::Update();
    EXPECT_EQ(done, 4);
    EXPECT_TRUE(completed);
    EXPECT_EQ(CommonUtil::CreateNotEnoughColorText("5"), "<color=#F25F4EFF>5</color>");
}

TEST(NullRecord, ReadsAreSilentAndWritesWarn) {
    struct Basket {
        int eggs = 3;
        Str name;
    };
    struct Crate {
        List<int> apples;
    };
    std::vector<std::string> warnings;
    Log::OnMessage.Always([&](Log::Kind, const std::string& text) { warnings.push_back(text); });
    const Rec<Basket> basket;
    EXPECT_EQ(basket->eggs + int(basket->name.size()), 3);
    BlankWatch::CheckAll();
    EXPECT_TRUE(warnings.empty());

    basket->eggs = 4;
    EXPECT_EQ(basket->eggs, 3);
    Rec<Crate>()->apples.push_back(1);
    BlankWatch::CheckAll();
    ASSERT_EQ(warnings.size(), 2u);
    EXPECT_NE(warnings[0].find("Basket"), std::string::npos);
    EXPECT_NE(warnings[1].find("Crate"), std::string::npos);
}

}  // namespace Olvo
