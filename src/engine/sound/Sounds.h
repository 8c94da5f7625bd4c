#pragma once
// Sound clips by name, and the device that plays them. Without a device everything works and is silent.

#include <functional>
#include <string>
#include <string_view>
#include <vector>

struct Mix_Chunk;

namespace Olvo {

class SoundClip {
public:
    const std::string& Name() const { return name; }
    float Length() const;  // seconds

private:
    friend class Sounds;
    friend class AudioPlayer;
    Mix_Chunk* Chunk() const;

    std::string name;
    mutable std::string samples;  // the mixer wants them writable, and leaves them alone
    mutable Mix_Chunk* chunk = nullptr;
};

class Sounds {
public:
    // Where clips come from, when not from the loaded archives: the bytes of a sound by its name, or empty.
    static inline std::function<std::string(const std::string& name)> source;

    static bool Open();
    static void Close();
    static void Pause(bool paused);

    // Read at first use and kept; null with a warning when there is no such sound or it is damaged.
    static const SoundClip* Find(std::string_view name);
};

}  // namespace Olvo
