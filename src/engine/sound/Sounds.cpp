/*
 * Finds Ogg clips by name and plays them through SDL_mixer: one tune at a time as music, and
 * effects on a pool of channels. A clip is read and measured without a device; its bytes are
 * handed to the mixer only at the first play, after Open has succeeded. The calls that play return
 * quietly while `opened` is false. Close frees what the mixer made but keeps the clips, so
 * pointers from Find stay good and load anew after another Open.
 */
#include "engine/sound/Sounds.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cstring>
#include <unordered_map>
#include <utility>

#include "base/Log.h"
#include "engine/assets/Archive.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/sound/AudioPlayer.h"
#include "engine/sound/Notes.h"

namespace Olvo {

COMPONENT(AudioPlayer, Component);

constexpr int CHANNELS = 32;
constexpr float LONGEST_SECONDS = 300;
constexpr size_t LONGEST = 300 * Notes::RATE * 4;

static bool opened = false;
static const AudioPlayer* tunePlayer = nullptr;  // the device plays one tune at a time

static std::unordered_map<std::string, SoundClip*>& Clips() {
    static auto* clips = new std::unordered_map<std::string, SoundClip*>();
    return *clips;
}

// The last page of an Ogg file tells how many samples there were. 0: it is no such file.
static float SecondsOf(const std::string& ogg) {
    // An Ogg page begins with "OggS", a version byte and a flags byte, so the 64-bit count is at
    // byte 6. At 32000 a second, a count of 96000 gives 3 seconds.
    constexpr size_t COUNT_AT = 6;
    const size_t last = ogg.rfind("OggS");
    int64_t samples = 0;
    if (!ogg.starts_with("OggS") || last + COUNT_AT + sizeof samples > ogg.size()) return 0;
    std::memcpy(&samples, &ogg[last + COUNT_AT], sizeof samples);
    return float(samples) / Notes::RATE;
}

bool Sounds::Open() {
    if (opened) return true;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) || Mix_OpenAudio(Notes::RATE, AUDIO_S16SYS, 2, 1024)) {
        Log::Warning("no sound: ", SDL_GetError());
        return false;
    }
    Mix_AllocateChannels(CHANNELS);
    return opened = true;
}

void Sounds::Close() {
    if (!opened) return;
    Mix_HaltMusic();
    Mix_HaltChannel(-1);
    // All playing is halted before this, as the mixer may not lose a chunk in use. The nulls make
    // Chunk and Tune load again after the next Open.
    for (const auto& [name, clip] : Clips()) {
        Mix_FreeChunk(std::exchange(clip->chunk, nullptr));
        Mix_FreeMusic(std::exchange(clip->tune, nullptr));
    }
    Mix_CloseAudio();
    opened = false;
}

void Sounds::Pause(bool paused) {
    if (!opened) return;
    if (paused) Mix_Pause(-1);
    else Mix_Resume(-1);
    if (paused) Mix_PauseMusic();
    else Mix_ResumeMusic();
}

const SoundClip* Sounds::Find(std::string_view name) {
    if (const auto known = Clips().find(std::string(name)); known != Clips().end()) return known->second;
    std::string packed = Assets::ReadText("sounds", name).value_or("");
    const float length = SecondsOf(packed);
    // A missing file reads as "" and so has length 0, and ends here too. Failures are not kept:
    // the next Find reads and warns again.
    if (length <= 0 || length > LONGEST_SECONDS) {
        Log::Warning("no sound ", name);
        return nullptr;
    }
    auto* clip = new SoundClip();
    clip->name = name;
    clip->packed = std::move(packed);
    clip->length = length;
    return Clips()[clip->name] = clip;
}

Mix_Chunk* SoundClip::Chunk() const {
    // SDL reads straight from `packed` without a copy, so that string must stay as it is while the
    // clip lives. The last 1 lets the mixer free the reader.
    if (!chunk) chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(packed.data(), int(packed.size())), 1);
    return chunk;
}

Mix_Music* SoundClip::Tune() const {
    if (!tune) tune = Mix_LoadMUS_RW(SDL_RWFromConstMem(packed.data(), int(packed.size())), 1);
    return tune;
}

void AudioPlayer::Play() {
    if (!opened || !clip) return;
    // From here on the former player's IsPlaying is false, so its Stop and volume changes leave
    // this tune alone.
    tunePlayer = this;
    Mix_VolumeMusic(int(volume * MIX_MAX_VOLUME));
    if (Mix_PlayMusic(clip->Tune(), loop ? -1 : 0) != 0) Log::Warning("no tune ", clip->name, ": ", SDL_GetError());
}

void AudioPlayer::Stop() {
    if (IsPlaying()) Mix_HaltMusic();
    if (tunePlayer == this) tunePlayer = nullptr;
}

bool AudioPlayer::IsPlaying() const { return opened && tunePlayer == this && Mix_PlayingMusic(); }

// A sweep over many fields plays one sound on top of itself, and would be too loud for the device.
static float VolumeAmongCopies(const Mix_Chunk* chunk) {
    // Three copies already playing give 0.7, five or more 0.5. A channel remembers its last chunk
    // after it ends, hence the question whether it plays.
    int copies = 0;
    for (int i = 0; i < CHANNELS; i++) copies += Mix_Playing(i) && Mix_GetChunk(i) == chunk;
    return std::max(0.5f, 1 - 0.1f * float(copies));
}

void AudioPlayer::PlayOnce(const SoundClip* other) {
    if (!opened || !other) return;
    const float share = VolumeAmongCopies(other->Chunk());
    const int once = Mix_PlayChannel(-1, other->Chunk(), 0);
    // A channel keeps the volume of its former sound, so it is set each time. With no free channel
    // `once` is -1, which Mix_Volume would take as all channels.
    if (once >= 0) Mix_Volume(once, int(volume * share * MIX_MAX_VOLUME));
}

void AudioPlayer::SetVolume(float newVolume) {
    // A fade still running would overwrite the new volume at its next step.
    if (fade) fade->Kill();
    fade.reset();
    Apply(newVolume);
}

void AudioPlayer::FadeTo(float target, float seconds) {
    if (fade) fade->Kill();
    fade = Tweens::Value(this, volume, target, seconds, [this](float value) { Apply(value); })->SetEase(Ease::Linear);
}

void AudioPlayer::Apply(float newVolume) {
    // Kept even while nothing plays; the next Play starts with it.
    volume = std::clamp(newVolume, 0.0f, 1.0f);
    if (IsPlaying()) Mix_VolumeMusic(int(volume * MIX_MAX_VOLUME));
}

}  // namespace Olvo
