#pragma once

#include <string>

#include "client/farm/decos/DecoObject.h"

namespace Olvo {

class AnimationRoot;

// A decoration that moves by itself.
class AnimationDeco : public DecoObject {
public:
    void Init(const UserData::TileData& tileData) override;
    void Placing(const PlacingDeco& placingDeco, Cell gridPos) override;
    void ObjectFlip() override;

    // The first one of a branch; it rests while nobody sees it.
    static AnimationRoot* FindRoot(Node& branch);

protected:
    AnimationRoot* Root();
    void SetAnimation(const std::string& name, int timesPlay);  // the first one when there is none of this name
    void SetIdleAnimation();

private:
    Ref<AnimationRoot> animationSpriteRoot;
};

}  // namespace Olvo
