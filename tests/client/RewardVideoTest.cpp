// The video popup on a phone, whose ad service the test plays.

#include "UiTest.h"
#include "base/Clock.h"
#include "base/DeviceUtil.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiRewardVideoPopup.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/popups/kit/WaitForPlayAd.h"
#include "engine/device/VideoAds.h"
#include "engine/draw/Text.h"
#include "rules/player/RewardVideosService.h"
#include "rules/records/BonusRecords.h"

namespace Olvo {

class RewardVideoTest : public UiTest {
protected:
    struct SilentAds : VideoAds {
        bool IsAvailable() const override { return true; }
        void Show(const std::string& placement) override { shown = placement; }
        void Start(const std::string&, const std::string& userId) override { user = userId; }
        static inline std::string shown, user;
    };

    void SetUp() override {
        UiTest::SetUp();
        DeviceUtil::Device().platform = DeviceUtil::ANDROID;
        VideoAds::Use(std::make_unique<SilentAds>());
        RewardVideosService::SetEntity({.enabled = true});
    }

    void Watch() {
        popup = Popups::Show<UiRewardVideoPopup>(AdUtil::Type::TRAIN_LOAD, [this](int64_t) { rewards++; });
        Frames(2);
    }
    static bool IsCoolingDown() {
        return !RewardVideosService::CanWatchVideo(AdUtil::Type::TRAIN_LOAD, Clock::DeviceNow());
    }
    static std::string Message() {
        const UiPopupBase* message = Popups::Find<UiTextButtonPopup>();
        return message ? message->GetNode().FindBelow("text")->Get<Text>()->GetText() : "";
    }

    Ref<UiRewardVideoPopup> popup;
    int rewards = 0;
};

TEST_F(RewardVideoTest, OffAPhoneItCountsAtOnce) {
    WaitForPlayAd::StartService("42");
    EXPECT_EQ(std::exchange(SilentAds::user, ""), "42");
    DeviceUtil::Device().platform = DeviceUtil::OTHER;
    WaitForPlayAd::StartService("42");
    EXPECT_EQ(SilentAds::user, "");
    Watch();
    EXPECT_EQ(SilentAds::shown, "");
    EXPECT_EQ(rewards, 1);
    EXPECT_FALSE(popup);
    EXPECT_TRUE(IsCoolingDown());
}

TEST_F(RewardVideoTest, ARewardMayComeAfterTheVideoHasClosed) {
    Watch();
    EXPECT_EQ(SilentAds::shown, "TrainLoad");
    VideoAds::Get().OnOpened.Raise();
    Frames(100, 1);
    VideoAds::Get().OnClosed.Raise();
    Frames(9, 1);
    VideoAds::Get().OnRewarded.Raise("TrainLoad");
    Frames(2);
    EXPECT_EQ(rewards, 1);
    EXPECT_FALSE(popup);
}

TEST_F(RewardVideoTest, AFailureIsToldAndItsMessageTakesThePopupAlong) {
    const std::pair<std::function<void()>, const char*> cases[] = {
        {[] { VideoAds::Get().OnShowFailed.Raise(526); }, "come back tomorrow"},
        {[] { VideoAds::Get().OnShowFailed.Raise(-1); }, "a little later"},
        {[] { VideoAds::Get().OnClosed.Raise(); }, "no reward"},
        {[] {}, "no reward"},
    };
    for (const auto& [happen, words] : cases) {
        Watch();
        happen();
        Frames(610, 0.1);
        EXPECT_NE(Message().find(words), std::string::npos) << Message();
        popups->OnBackKeyDown();
        Frames(2);
        EXPECT_FALSE(popup) << words;
    }
    EXPECT_EQ(rewards, 0);
    EXPECT_FALSE(IsCoolingDown());
}

TEST_F(RewardVideoTest, ThePlayerMayGiveUpOnAVideoThatDoesNotCome) {
    Watch();
    const Node& wayOut = *popup->GetNode().FindBelow("closeButtonObj");
    Frames(290);
    EXPECT_FALSE(wayOut.IsActive());
    Frames(20);
    Tap(wayOut);
    VideoAds::Get().OnRewarded.Raise("TrainLoad");
    VideoAds::Get().OnClosed.Raise();
    Frames(2);
    EXPECT_FALSE(popup);
    EXPECT_EQ(rewards, 0);
}

}  // namespace Olvo
