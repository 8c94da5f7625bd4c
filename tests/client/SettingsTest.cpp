#include <gmock/gmock.h>

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "base/Log.h"
#include "base/Preferences.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/popups/settings/ModelChangePopup.h"
#include "client/popups/settings/NotificationSettingPopup.h"
#include "client/popups/settings/SoundSettingPopup.h"
#include "client/popups/settings/TitleMenuPopup.h"
#include "client/scenes/NotificationManager.h"
#include "engine/Drive.h"
#include "engine/assets/ArchiveCache.h"
#include "engine/device/PhoneCalls.h"
#include "engine/ui/Button.h"
#include "engine/ui/Keys.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "rules/login/DevelopSettingService.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/settings/ScheduleType.h"
#include "tests/base/TestFolder.h"
#include "tests/client/UiTest.h"

namespace Olvo {

class SettingsTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        Preferences::Open(folder.path);
    }

    void Press(const char* name) {
        Frames(20);
        ASSERT_TRUE(Drive::Find(name)) << name;
        Tap(*Drive::Find(name));
    }

    void Fill(const char* field, const std::string& typed) {
        Press(field);
        Drive::Find(field)->Get<TextField>()->SetText("");
        Keys::OnText.Raise(typed);
    }

    std::string TakeMessage() {
        auto* message = Popups::Find<UiTextButtonPopup>();
        if (!message) return "";
        const std::string words = message->text->GetText();
        message->Close();
        Frames(1);
        return words;
    }

    TestFolder folder;
};

TEST_F(SettingsTest, VolumesAreSavedWhenThePopupCloses) {
    LocalSaveDataService::SetSeVolume(0.3f);
    auto* popup = Popups::Show<SoundSettingPopup>();
    EXPECT_EQ(Drive::Find("seNumText")->Get<Text>()->GetText(), "3");
    Drive::Find("bgmSlider")->Get<Slider>()->SetValue(5);
    EXPECT_EQ(LocalSaveDataService::GetBgmVolume(), 1);
    popup->Close();
    Frames(1);
    EXPECT_FLOAT_EQ(LocalSaveDataService::GetBgmVolume(), 0.5f);
    EXPECT_FLOAT_EQ(LocalSaveDataService::GetSeVolume(), 0.3f);
}

TEST_F(SettingsTest, DownloadsGoOnlyAfterTheQuestion) {
    ArchiveCache::SetFolder(folder.path / "archives");
    const CachedArchive deco{"deco", "1"}, costume{"costume", "2"};
    ArchiveCache::Keep(deco, {1});
    ArchiveCache::Keep(costume, {2});
    Popups::Show<TitleMenuPopup>();
    Press("clearCacheButton");
    Press("cancelButton");
    EXPECT_NE(ArchiveCache::Find(deco).Get().path, "");
    Press("clearCacheButton");
    Press("TextCancelPopup/button");
    EXPECT_EQ(ArchiveCache::Find(deco).Get().path + ArchiveCache::Find(costume).Get().path, "");
}

TEST_F(SettingsTest, ATransferWantsAWholeIdAndAWholeCode) {
    Popups::Show<ModelChangePopup>();
    Fill("inputSecretCodeField", "abc234xyz");
    EXPECT_EQ(TextField::Focused()->GetText(), "ABC234XYZ");
    for (const char* id : {"", "12345678", "012345678"}) {
        Fill("inputUserIdField", id);
        Press("ModelChangePopup/button");
        EXPECT_EQ(TakeMessage(), "The ID has 9 digits.") << id;
    }
    Fill("inputUserIdField", "100-000-001");
    Press("ModelChangePopup/button");
    EXPECT_EQ(TakeMessage(), "The transfer code has 10 characters.");
    Fill("inputSecretCodeField", "ABC234XYé");  // nine of them, in ten bytes
    Press("ModelChangePopup/button");
    EXPECT_EQ(TakeMessage(), "The transfer code has 10 characters.");
}

TEST_F(SettingsTest, ATransferUnderWayKeepsItsPopupOpen) {
    const Ref<ModelChangePopup> popup = Popups::Show<ModelChangePopup>();
    Fill("inputUserIdField", "100000001");
    Fill("inputSecretCodeField", "ABCDEFGHJK");
    UrlListManager::SetCurrent(UrlListManager::UrlList::CreateLocalServer("127.0.0.1", 1));
    Press("ModelChangePopup/button");
    ASSERT_TRUE(Drive::Find("loadingImg"));
    popups->OnBackKeyDown();
    Press("closeButton");
    EXPECT_TRUE(popup && !popup->IsDestroyed());
}

TEST_F(SettingsTest, RemindersFollowTheirSwitchAndSkipWhatIsNoTime) {
    static constexpr int64_t HOUR = 3'600'000;
    static std::vector<int64_t> times;
    ScheduleType milk = ScheduleType::ScheduleList()[1];
    milk.GetFireTimeList = [] { return times; };
    const int64_t now = Clock::DeviceNow();
    const Clock::DeviceTimeScope fixed(now);
    NotificationManager::ClearAllNotifications();
    const auto posted = [&](std::vector<int64_t> given) {
        times = std::move(given);
        PhoneCalls::Take();
        NotificationManager::Schedule(milk, "Note", now);
        return PhoneCalls::Take();
    };
    EXPECT_THAT(posted({now + 1000}),
                testing::ElementsAre("notification 1000 Note: The cows have fresh milk for you."));
    EXPECT_EQ(posted({now + 999}).size(), 0u);
    EXPECT_EQ(posted({0}).size(), 0u);
    EXPECT_EQ(posted({now + HOUR, now + 500, now + 2 * HOUR}).size(), 1u);
    EXPECT_EQ(posted({NEVER, now + HOUR}).size(), 1u);

    Popups::Show<NotificationSettingPopup>();
    Press("NotificationSettingCheckbox[1]");
    EXPECT_EQ(posted({now + HOUR}).size(), 0u);
    EXPECT_TRUE(ScheduleType::ScheduleList()[2].IsEnabled());
}

TEST_F(SettingsTest, OnlyAnotherServerClearsTheSave) {
    using Result = DevelopSettingService::Result;
    const auto save = [](const std::string& host, const std::string& delay) {
        return DevelopSettingService::Save(DevelopSettingService::InUse().serverType, host, delay, false, true, false);
    };
    const auto own = [](int port) {
        UrlListManager::SetOwn(UrlListManager::UrlList::CreateLocalServer("127.0.0.1", port));
    };
    own(40000);
    LocalSaveDataService::SetUserId(100000001, "device");
    EXPECT_EQ(save(DevelopSettingService::InUse().host, "2"), Result::SAVED);
    EXPECT_EQ(save("elsewhere", "soon"), Result::REFUSED);
    for (const char* host : {"", "a/b", "a:99999"}) EXPECT_EQ(save(host, "0"), Result::REFUSED) << host;
    EXPECT_EQ(LocalSaveDataService::GetUserId(), 100000001);

    own(41000);  // the next start
    DevelopSettingService::Load(false);
    EXPECT_EQ(UrlListManager::ApiServer(), "http://127.0.0.1:41000");
    EXPECT_EQ(DevelopSettingService::Get().apiSleepSec, 2);

    EXPECT_EQ(save("127.0.0.1:16664", "0"), Result::RESTART_NEEDED);
    EXPECT_EQ(LocalSaveDataService::GetUserId(), 0);
    own(42000);
    DevelopSettingService::Load(false);
    EXPECT_EQ(UrlListManager::ApiServer(), "http://127.0.0.1:16664");
}

}  // namespace Olvo
