#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class AnimationRoot;
class Image;

// One thing comes out of a box: its picture pops up in front of a burst of light.
class ArrivalAnimation : public Component {
public:
    // Without an effect (`prefab` null) there is only the picture. `onComplete`: the picture stands.
    void StartAnimation(const Template* prefab, const Sprite* sprite, float scale1, float scale2,
                        std::function<void()> onComplete);
    void PlayNew();
    void HideNew();
    void DestroyAnimation();
    bool IsFinished() const { return finished; }  // the burst is over

private:
    enum class AnimationName { START, IDLE };
    static constexpr float EXPANSION_DURATION = 0.1f;

    void PlayAnimation(AnimationName animation);

    Ref<AnimationRoot> newRoot, arrivalRoot;
    Ref<Image> presentSpriteRenderer;
    Ref<Node> effectStage;
    bool finished = false;
    FIELDS(ArrivalAnimation, newRoot, presentSpriteRenderer, effectStage)
};

}  // namespace Olvo
