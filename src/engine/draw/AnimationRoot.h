#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class AnimationSet;
class Drawable;
struct PartPose;
struct Sprite;

// Plays the named clips of an animation on the parts below its node. Parts that a figure lacks are left out.
class AnimationRoot : public Component {
public:
    static constexpr int NONE = -1;

    // Raised when a clip has played as often as it should. The handler may start another or destroy the player.
    Event<> OnPlayEnd;

    int ClipCount() const;
    int FindClip(std::string_view name) const;          // exactly this one, or NONE
    int FindClipEnding(std::string_view ending) const;  // the first whose name ends so
    int FrameCount(int index) const;

    static constexpr int OWN_TIMES = -1;  // as often as the clip says itself
    void Play(int index, int times = OWN_TIMES, float startFrame = 0, float speed = 1);  // 0 times: endlessly
    bool Play(std::string_view name, int times = OWN_TIMES);  // false when there is no such clip
    void Stop();                                              // stays as it is
    void SetSpeed(float newSpeed) { speed = newSpeed; }       // of the clip that plays now
    bool IsPlaying() const { return playing; }
    int Current() const { return current; }
    float Frame() const { return frame; }

    void SetAnimation(std::string_view name);  // another file's clips

    void Awake() override;
    void Update() override;

private:
    struct Part {
        Ref<Node> node;
        Ref<Drawable> drawable;
        Vec2 place, scale;
        float turn = 0, alpha = 1;
        int order = 0;
        bool shown = true;
        bool isAltered = false;  // more than moved, by the last pose
        const Sprite* picture = nullptr;
        const std::string* named = nullptr;  // by the clip, and found as
        const Sprite* found = nullptr;
    };

    void Bind();
    void Show();
    void Pose(Part& part, const PartPose& pose, bool alters);
    Part* Find(const std::string& name);

    std::string animation;  // file
    std::string clip;       // plays from the start; else the first one
    std::string look;       // pictures in the clips are named without it
    const AnimationSet* set = nullptr;
    std::vector<std::pair<std::string, Part>> parts;
    std::vector<Part*> bound;  // for the tracks of the current clip
    int current = NONE;
    int left = 0;
    float frame = 0;
    float speed = 1;
    bool playing = false;
    bool endless = false;

    FIELDS(AnimationRoot, animation, clip, look)
};

}  // namespace Olvo
