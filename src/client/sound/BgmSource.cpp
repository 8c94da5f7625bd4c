/*
 * Plays one looping clip and fades its volume. Two volumes steer this: `baseVolume`, which
 * SetVolume sets, and `aim`, to which Update returns after an effect. Prepare has to find the clip
 * before Play.
 */
#include "client/sound/BgmSource.h"

#include <algorithm>

#include "base/Clock.h"
#include "engine/scene/ComponentClass.h"
#include "engine/sound/AudioPlayer.h"
#include "engine/sound/Sounds.h"

namespace Olvo {

COMPONENT(BgmSource, Component);

void BgmSource::Awake() {
    player = GetNode().Add<AudioPlayer>();
    player->SetLoop(true);
}

bool BgmSource::Prepare() {
    const SoundClip* found = Sounds::Find(clip);
    player->SetClip(found);
    return found;
}

void BgmSource::Play() { player->Play(); }
void BgmSource::Stop() { player->Stop(); }

void BgmSource::SetVolume(float volume) {
    baseVolume = aim = volume;
    player->SetVolume(volume);
}

void BgmSource::Mute() {
    aim = 0;
    player->SetVolume(0);
}

void BgmSource::FadeOut() { FadeTo(baseVolume * VOLUME_DOWN_RATE, FADE_OUT_TIME); }
void BgmSource::FadeIn() { FadeTo(baseVolume, FADE_IN_TIME); }

void BgmSource::FadeTo(float volume, float seconds) {
    aim = volume;
    player->FadeTo(volume, seconds);
}

// Music that is quieter already stays as it is.
float BgmSource::Ducked() const { return std::min(aim, baseVolume * VOLUME_DOWN_RATE); }

void BgmSource::FadeOutAndIn(float seconds) {
    if (seconds <= 0) return;
    if (seconds > FADE_OUT_TIME) {
        player->FadeTo(Ducked(), FADE_OUT_TIME);
        unPauseTime = Clock::RealTime() + seconds;
        return;
    }
    player->SetVolume(Ducked());
    player->FadeTo(aim, FADE_IN_TIME);
}

void BgmSource::Update() {
    if (unPauseTime <= 0 || Clock::RealTime() <= unPauseTime) return;
    unPauseTime = 0;
    player->FadeTo(aim, FADE_IN_TIME);
}

}  // namespace Olvo
