/*
 * Keeps one BgmSource per kind of music and a table of effect clips, and plays both. At most one
 * piece of music is current, and the fades and the mute act on that one. PlaySE gathers effects in
 * a list, and they start together when App::OnSounds is raised. An effect with `fadeBGM` makes the
 * current music step back.
 */
#include "client/sound/SoundManager.h"

#include <algorithm>

#include "client/sound/BgmSource.h"
#include "client/sound/SoundSettings.h"
#include "engine/App.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SettingsAsset.h"
#include "engine/sound/AudioPlayer.h"
#include "engine/sound/Sounds.h"
#include "rules/login/LocalSaveDataService.h"

namespace Olvo {

COMPONENT(SoundManager, Component);

void SoundManager::Awake() {
    Node* music = Node::Create("BGM", &GetNode());
    for (const BgmSetting& setting : Settings<BgmSettings>("BgmSettings").bgmSettings) {
        BgmSource* source = Node::Create(setting.audioClip, music)->Add<BgmSource>();
        source->Init(setting.audioClip);
        bgmSources[setting.bgmType] = source;
    }
    AddSeSettings(Settings<SeSettings>("SeSettings").seSettings);
    seAudioSource = GetNode().Add<AudioPlayer>();
    // The volumes can be set only now, since they go to the players created above.
    SetBgmVolume(LocalSaveDataService::GetBgmVolume());
    SetSeVolume(LocalSaveDataService::GetSeVolume());

    // Looks the manager up on each call instead of capturing it, so the hook does nothing while
    // there is none.
    PlaySe = [](SeType seType) {
        if (SoundManager* manager = Instance()) manager->PlaySE(seType);
    };
    subscriptions += App::OnSounds.Subscribe([this] { PlayQueued(); });
}

// --- Music ---------------------------------------------------------------------------------

BgmSource* SoundManager::GetBgmSource(BgmType bgmType) const {
    const auto found = bgmSources.find(bgmType);
    return found == bgmSources.end() ? nullptr : found->second.Get();
}

void SoundManager::PlayBGM(BgmType bgmType) {
    if (currentBgm == bgmType) return;
    BgmSource* next = GetBgmSource(bgmType);
    // The new clip is looked up before the old music stops, so a missing one leaves the old music
    // playing.
    if (!next || !next->Prepare()) return;
    StopBGM();
    currentBgm = bgmType;
    next->Play();
}

void SoundManager::StopBGM() {
    if (BgmSource* current = GetBgmSource(currentBgm)) current->Stop();
    currentBgm = BgmType::NONE;
}

void SoundManager::MuteBgm() {
    if (BgmSource* current = GetBgmSource(currentBgm)) current->Mute();
}

void SoundManager::FadeOutBgm() {
    if (BgmSource* current = GetBgmSource(currentBgm)) current->FadeOut();
}

void SoundManager::FadeInBgm() {
    if (BgmSource* current = GetBgmSource(currentBgm)) current->FadeIn();
}

// Reaches the silent pieces too, so that the volume already holds when one of them is started. It
// also lifts a mute.
void SoundManager::SetBgmVolume(float volume) {
    for (const auto& [type, source] : bgmSources) source->SetVolume(volume);
}

// --- Effects -------------------------------------------------------------------------------

void SoundManager::SetSeVolume(float volume) { seAudioSource->SetVolume(volume); }

void SoundManager::AddSeSettings(std::span<const SeSetting> settings) {
    for (const SeSetting& setting : settings)
        seSources[setting.seType] = {setting.audioClip, setting.fadeBGM, setting.fadeBGMDiffTime};
}

void SoundManager::RemoveSeSettings(std::span<const SeSetting> settings) {
    for (const SeSetting& setting : settings) seSources.erase(setting.seType);
}

void SoundManager::PlaySE(SeType seType) {
    if (seType == SeType::NONE || std::ranges::find(playSeList, seType) != playSeList.end()) return;
    playSeList.push_back(seType);
}

void SoundManager::PlayQueued() {
    for (SeType seType : playSeList) Play(seType);
    playSeList.clear();
}

void SoundManager::Play(SeType seType) {
    const auto source = seSources.find(seType);
    if (source == seSources.end()) return;
    const SoundClip* clip = Sounds::Find(source->second.audioClip);
    if (!clip) return;
    BgmSource* music = GetBgmSource(currentBgm);
    // A clip of 2 seconds with a difference of 0.5 holds the music down for 1.5 seconds. A
    // difference as long as the clip gives 0, and the music stays as it is.
    if (music && source->second.fadeBGM) music->FadeOutAndIn(clip->Length() - source->second.fadeBGMDiffTime);
    seAudioSource->PlayOnce(clip);
}

}  // namespace Olvo
