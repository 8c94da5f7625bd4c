#include "engine/sound/Sounds.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cstring>
#include <unordered_map>

#include "base/Log.h"
#include "engine/assets/Archive.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/sound/AudioPlayer.h"
#include "engine/sound/Notes.h"

namespace Olvo {

COMPONENT(AudioPlayer, Component);

constexpr int CHANNELS = 32;
constexpr size_t WAV_HEADER = 44;
constexpr size_t LONGEST = 300 * Notes::RATE * 4;

static bool opened = false;

static std::unordered_map<std::string, SoundClip*>& Clips() {
    static auto* clips = new std::unordered_map<std::string, SoundClip*>();
    return *clips;
}

float SoundClip::Length() const { return float(samples.size()) / float(Notes::RATE * 4); }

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
    Mix_CloseAudio();
    opened = false;
}

void Sounds::Pause(bool paused) {
    if (!opened) return;
    if (paused) Mix_Pause(-1);
    else Mix_Resume(-1);
}

const SoundClip* Sounds::Find(std::string_view name) {
    if (const auto known = Clips().find(std::string(name)); known != Clips().end()) return known->second;
    const std::string wav = source ? source(std::string(name)) : Assets::ReadText("sounds", name).value_or("");
    if (wav.size() <= WAV_HEADER || wav.size() > LONGEST || std::memcmp(wav.data(), "RIFF", 4) || wav.size() % 4) {
        Log::Warning("no sound ", name);
        return nullptr;
    }
    auto* clip = new SoundClip();
    clip->name = name;
    clip->samples = wav.substr(WAV_HEADER);
    return Clips()[clip->name] = clip;
}

Mix_Chunk* SoundClip::Chunk() const {
    if (!chunk) chunk = Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(samples.data()), Uint32(samples.size()));
    return chunk;
}

void AudioPlayer::Play() {
    Stop();
    if (!opened || !clip) return;
    channel = Mix_PlayChannel(-1, clip->Chunk(), loop ? -1 : 0);
    Apply(volume);
}

void AudioPlayer::Stop() {
    if (IsPlaying()) Mix_HaltChannel(channel);
    channel = -1;
}

bool AudioPlayer::IsPlaying() const {
    return opened && channel >= 0 && clip && Mix_Playing(channel) && Mix_GetChunk(channel) == clip->chunk;
}

void AudioPlayer::PlayOnce(const SoundClip* other) {
    if (!opened || !other) return;
    const int once = Mix_PlayChannel(-1, other->Chunk(), 0);
    if (once >= 0) Mix_Volume(once, int(volume * MIX_MAX_VOLUME));
}

void AudioPlayer::SetVolume(float newVolume) {
    if (fade) fade->Kill();
    fade.reset();
    Apply(newVolume);
}

void AudioPlayer::FadeTo(float target, float seconds) {
    if (fade) fade->Kill();
    fade = Tweens::Value(this, volume, target, seconds, [this](float value) { Apply(value); })->SetEase(Ease::Linear);
}

void AudioPlayer::Apply(float newVolume) {
    volume = std::clamp(newVolume, 0.0f, 1.0f);
    if (IsPlaying()) Mix_Volume(channel, int(volume * MIX_MAX_VOLUME));
}

}  // namespace Olvo
