#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

class SoundClip;
class Tween;

// Plays one clip of its own, and any number of others once on top of it.
class AudioPlayer : public Component {
public:
    void SetClip(const SoundClip* newClip) { clip = newClip; }
    void SetLoop(bool on) { loop = on; }
    void Play();  // from the beginning, in place of the clip of any other player
    void Stop();
    bool IsPlaying() const;
    void PlayOnce(const SoundClip* other);

    float Volume() const { return volume; }
    void SetVolume(float newVolume);           // 0 to 1; ends a fade
    void FadeTo(float target, float seconds);  // the newest fade wins

    void OnDisable() override { Stop(); }

private:
    void Apply(float newVolume);

    const SoundClip* clip = nullptr;
    std::shared_ptr<Tween> fade;
    float volume = 1;
    bool loop = false;
};

}  // namespace Olvo
