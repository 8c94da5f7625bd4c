/*
 * Keeps the idle clip of a decoration in step with the side it faces. Being set up, placed or
 * flipped ends in SetIdleAnimation, which reads Flip and plays on the root that Root finds and
 * remembers.
 */
#include "client/farm/decos/AnimationDeco.h"

#include <algorithm>

#include "client/farm/decos/DecoBecame.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/Outline.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(AnimationDeco, DecoObject);

void AnimationDeco::Init(const UserData::TileData& tileData) {
    DecoObject::Init(tileData);
    SetIdleAnimation();
}

void AnimationDeco::Placing(const PlacingDeco& placingDeco, Cell gridPos) {
    DecoObject::Placing(placingDeco, gridPos);
    SetIdleAnimation();
}

void AnimationDeco::ObjectFlip() {
    // The outline is toggled, not set from Flip, so two calls bring it back to where it was.
    if (Outline* outline = spriteLocator->Get<Outline>()) outline->SetMirrored(!outline->IsMirrored());
    SetIdleAnimation();
}

AnimationRoot* AnimationDeco::FindRoot(Node& branch) {
    AnimationRoot* root = branch.GetBelow<AnimationRoot>(true);
    // DecoBecame looks for the animation on its own node, so it has to sit beside the root. The
    // check keeps a repeated search from adding a second one.
    if (root && !root->GetNode().Get<DecoBecame>()) root->GetNode().Add<DecoBecame>();
    return root;
}

AnimationRoot* AnimationDeco::Root() {
    // While none is found, each call searches again.
    if (!animationSpriteRoot) animationSpriteRoot = FindRoot(GetNode());
    return animationSpriteRoot;
}

void AnimationDeco::SetAnimation(const std::string& name, int timesPlay) {
    AnimationRoot* root = Root();
    if (root) root->Play(std::max(0, root->FindClip(name)), timesPlay);
}

void AnimationDeco::SetIdleAnimation() { SetAnimation(Flip ? "idle_l" : "idle_r", 0); }

}  // namespace Olvo
