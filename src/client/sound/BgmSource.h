#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Olvo {

class AudioPlayer;

// One piece of music. It steps back while an effect wants to be heard.
class BgmSource : public Component {
public:
    static constexpr float FADE_OUT_TIME = 0.3f;
    static constexpr float FADE_IN_TIME = 1.0f;
    static constexpr float VOLUME_DOWN_RATE = 0.3f;

    void Init(std::string clipName) { clip = std::move(clipName); }
    bool Prepare();  // false when there is no such sound
    void Play();     // from its beginning, endlessly
    void Stop();
    void SetVolume(float volume);  // of the player's settings: fades return to it
    void Mute();
    void FadeOut();
    void FadeIn();
    void FadeOutAndIn(float seconds);  // steps back for so long

    void Awake() override;
    void Update() override;

private:
    void FadeTo(float volume, float seconds);
    float Ducked() const;

    Ref<AudioPlayer> player;
    std::string clip;
    float baseVolume = 1;
    float aim = 1;           // where it stands, or is on its way to, apart from stepping back
    double unPauseTime = 0;  // real time at which it rises again, 0 = it has not stepped back
};

}  // namespace Olvo
