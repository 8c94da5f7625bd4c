#pragma once
// Sound clips by name, and the device that plays them. Without a device everything works and is silent.

#include <SDL_mixer.h>

#include <string>
#include <string_view>

namespace Olvo {

class SoundClip {
public:
    float Length() const { return length; }  // seconds

private:
    friend class Sounds;
    friend class AudioPlayer;
    Mix_Chunk* Chunk() const;  // unpacked whole, the first time
    Mix_Music* Tune() const;   // unpacked while it plays

    std::string name;
    std::string packed;  // Ogg Vorbis
    float length = 0;
    mutable Mix_Chunk* chunk = nullptr;
    mutable Mix_Music* tune = nullptr;
};

class Sounds {
public:
    static bool Open();
    static void Close();
    static void Pause(bool paused);

    // Read at first use and kept; null with a warning when there is no such sound or it is damaged.
    static const SoundClip* Find(std::string_view name);
};

}  // namespace Olvo
