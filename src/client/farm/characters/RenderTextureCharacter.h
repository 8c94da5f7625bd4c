#pragma once

#include <functional>
#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class AnimationRoot;
class Template;

// On top of every costume.
class RenderCharacterRoot : public Component {
public:
    Ref<AnimationRoot> animationRoot;
    FIELDS(RenderCharacterRoot, animationRoot)
};

// The animated figure of a character. It stands far from the farm, before the camera that captures it.
class RenderTextureCharacter : public Component {
public:
    int characterId = 0;

    // Everything but "watering" goes on until something else is asked for; that one calls back when it is over.
    void SetAnimation(bool isLeft, const std::string& name, std::function<void()> callback);
    void ChangeAnimationSpeed(float speed);  // until the next animation
    bool IsExistsAnimation(const std::string& name, bool isLeft) const;
    void ChangeCostume(int costumeId);

    void Awake() override;

private:
    void ChangeCostume(const Template* costume);
    void InitSSRoot(Node& costume);

    Ref<AnimationRoot> forwardSpriteRoot;
    std::function<void()> animationCallback;
    Subscription playEnd;
    FIELDS(RenderTextureCharacter, characterId)
};

}  // namespace Olvo
