#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>

#include "base/Clock.h"
#include "client/sound/BgmSource.h"
#include "client/sound/SoundManager.h"
#include "client/sound/SoundSettings.h"
#include "engine/App.h"
#include "engine/assets/Archive.h"
#include "engine/scene/SettingsAsset.h"
#include "engine/scene/Template.h"
#include "engine/sound/AudioPlayer.h"
#include "engine/sound/Sounds.h"

namespace Olvo {

class SoundTest : public testing::Test {
protected:
    void SetUp() override {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        ASSERT_TRUE(Archive::Load(PACKED_DIR "/internal.ab", "internal"));
        App::Open({"test", 1280, 720, false, true});
        ASSERT_TRUE(Sounds::Open());
        manager = Node::Create("sound")->Add<SoundManager>();
        manager->SetBgmVolume(0.8f);
        manager->PlayBGM(BgmType::MAIN);
    }

    void TearDown() override { App::Close(); }

    void Seconds(double seconds) {
        for (double end = Clock::GameTime() + seconds; Clock::GameTime() < end;) App::Frame(1.0 / 60);
    }

    AudioPlayer* Music(const char* name) {
        return manager->GetNode().FindChild(std::string("BGM/") + name)->Get<AudioPlayer>();
    }

    SoundManager* manager = nullptr;
};

TEST_F(SoundTest, EveryKindIsInTheArchive) {
    for (const BgmSetting& setting : Settings<BgmSettings>("BgmSettings").bgmSettings)
        EXPECT_TRUE(Sounds::Find(setting.audioClip)) << setting.audioClip;
    const auto& effects = Settings<SeSettings>("SeSettings").seSettings;
    EXPECT_EQ(effects.size() + 1, NamesOf(SeType()).size());
    for (const SeSetting& setting : effects) EXPECT_TRUE(Sounds::Find(setting.audioClip)) << setting.audioClip;
}

TEST_F(SoundTest, AnUnknownPieceLeavesTheOldOnePlaying) {
    manager->PlayBGM(BgmType(77));
    EXPECT_TRUE(Music("MAIN")->IsPlaying());
    manager->PlayBGM(BgmType::EVENT);
    EXPECT_FALSE(Music("MAIN")->IsPlaying());
    EXPECT_TRUE(Music("EVENT")->IsPlaying());
}

TEST_F(SoundTest, EachEffectSoundsOnceInAFrame) {
    manager->StopBGM();
    for (int i = 0; i < 5; i++) PlaySe(SeType::COMMON_OK);
    PlaySe(SeType::GET_COIN);
    PlaySe(SeType::NONE);
    App::Frame(1.0 / 60);
    EXPECT_EQ(Mix_Playing(-1), 2);
}

TEST_F(SoundTest, ASceneBringsEffectsForItsTimeOnly) {
    manager->StopBGM();
    const auto isHeard = [] {
        Mix_HaltChannel(-1);
        PlaySe(SeType::GET_COIN);
        App::Frame(1.0 / 60);
        return Mix_Playing(-1) == 1;
    };
    const SeSetting coin{SeType::GET_COIN, ""};
    manager->RemoveSeSettings({&coin, 1});
    EXPECT_FALSE(isHeard());
    Node* scene = Copy(Template::Define(
        "Brook", R"(<SeRegistrator><seSettings seType="GET_COIN" audioClip="COMMON_OK"/></SeRegistrator>)"));
    App::Frame(1.0 / 60);
    EXPECT_TRUE(isHeard());
    scene->Destroy();
    App::Frame(1.0 / 60);
    EXPECT_FALSE(isHeard());
}

TEST_F(SoundTest, ASoundOnTopOfItselfIsSofter) {
    for (int i = 0; i < 8; i++) {
        PlaySe(SeType::LEVEL_UP);
        App::Frame(1.0 / 60);
    }
    PlaySe(SeType::GET_JEWEL);
    App::Frame(1.0 / 60);
    EXPECT_EQ(Mix_Volume(0, -1), MIX_MAX_VOLUME);
    EXPECT_EQ(Mix_Volume(7, -1), MIX_MAX_VOLUME / 2);
    EXPECT_EQ(Mix_Volume(8, -1), MIX_MAX_VOLUME);
}

TEST_F(SoundTest, MusicStepsBackForALongEffectAndReturnsToWhereItWas) {
    const float length = Sounds::Find("LEVEL_UP")->Length() - 0.6f;
    for (const float before : {0.8f, 0.24f, 0.0f}) {
        if (before == 0) manager->MuteBgm();
        else if (before < 0.8f) manager->FadeOutBgm();
        Seconds(0.4);
        EXPECT_NEAR(Music("MAIN")->Volume(), before, 0.01f);
        PlaySe(SeType::LEVEL_UP);
        Seconds(0.4);
        EXPECT_NEAR(Music("MAIN")->Volume(), std::min(before, 0.24f), 0.01f);
        Seconds(length - 0.5);
        EXPECT_NEAR(Music("MAIN")->Volume(), std::min(before, 0.24f), 0.01f);
        Seconds(1.3);
        EXPECT_NEAR(Music("MAIN")->Volume(), before, 0.01f);
    }
}

}  // namespace Olvo
