#pragma once
// The clips of one file in content/animations (its README tells the form). Read once, shared by all players.

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Ease.h"
#include "engine/scene/Geometry.h"

namespace Olvo {

// Where a part stands compared with its rest: added to place, turn and draw order, multiplied with scale and alpha.
struct PartPose {
    Vec2 shift;
    Vec2 scale{1, 1};
    float turn = 0;
    float alpha = 1;
    int order = 0;
    std::optional<bool> shown;             // none: as at rest
    const std::string* picture = nullptr;  // none: the one at rest
};

class AnimationSet {
public:
    struct Key {
        float at;   // frame
        Ease ease;  // on the way to this key
        PartPose pose;
    };
    struct Swing {  // adds a wave
        Vec2 shift;
        Vec2 scale;
        float turn;
        float period;  // frames
        float phase;   // 0 to 1
    };
    struct Track {
        std::string part;
        std::vector<Key> keys;
        std::vector<Swing> swings;
        bool alters = false;  // alpha, picture, order or whether it's shown

        PartPose At(float frame) const;
    };
    struct Clip {
        std::string name;
        int frames = 1;
        int times = 0;  // how often it plays by itself, 0 = endlessly
        bool mirrored = false;
        std::vector<Track> tracks;
    };

    static const AnimationSet* Find(std::string_view name);  // null with a warning when absent or wrong
    static std::vector<std::string> CheckAll();              // what is wrong with the files

    const std::vector<Clip>& Clips() const { return clips; }
    float FramesPerSecond() const { return rate; }
    bool HasMirrored() const { return mirrors; }

private:
    std::string Read(const std::string& text);
    std::vector<Clip> clips;
    float rate = 30;
    bool mirrors = false;
};

}  // namespace Olvo
