#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

class AnimationRoot;

// Lets an animation rest while nobody sees it.
class DecoBecame : public Component {
public:
    void Awake() override;
    void OnDestroy() override;

private:
    Ref<AnimationRoot> ss6Root;
};

}  // namespace Olvo
