#pragma once
// Plays the music and the sound effects of the whole game.

#include <map>
#include <span>
#include <string>
#include <vector>

#include "client/sound/BgmType.h"
#include "client/sound/SeType.h"
#include "engine/scene/SceneSingleton.h"

namespace Olvo {

class AudioPlayer;
class BgmSource;
struct SeSetting;

class SoundManager : public SceneSingleton<SoundManager> {
public:
    void PlayBGM(BgmType bgmType);  // what plays already goes on
    void StopBGM();
    void MuteBgm();
    void FadeOutBgm();
    void FadeInBgm();
    void SetBgmVolume(float volume);
    void SetSeVolume(float volume);

    void PlaySE(SeType seType);  // at the end of the frame, each kind once

    // Effects that a scene brings with it. They take the place of those of the same kind.
    void AddSeSettings(std::span<const SeSetting> settings);
    void RemoveSeSettings(std::span<const SeSetting> settings);

    void Awake() override;

private:
    struct SeSource {
        std::string audioClip;
        bool fadeBGM = false;
        float fadeBGMDiffTime = 0;
    };

    BgmSource* GetBgmSource(BgmType bgmType) const;
    void PlayQueued();
    void Play(SeType seType);

    std::map<BgmType, Ref<BgmSource>> bgmSources;
    std::map<SeType, SeSource> seSources;
    Ref<AudioPlayer> seAudioSource;
    BgmType currentBgm = BgmType::NONE;
    std::vector<SeType> playSeList;
};

}  // namespace Olvo
