/*
 * Makes, shows and removes the bubble that calls for a tap. Owners keep the Ref that Create
 * returns and hand it back to Remove, which also clears it, so a later test of the Ref tells
 * whether a bubble stands.
 */
#include "client/farm/station/FarmStationBubble.h"

#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(FarmStationBubble, Component);

static constexpr float BUBBLE_SPRITE_SIZE = 80;

FarmStationBubble* FarmStationBubble::Create(Node& parent, Vec2 position, const Sprite* sprite) {
    FarmStationBubble* bubble = CopyAs<FarmStationBubble>(Template::Find("FarmStationBubble"), &parent);
    if (bubble) bubble->Init(position, sprite);
    return bubble;
}

void FarmStationBubble::Remove(Ref<FarmStationBubble>& bubble) {
    if (bubble) bubble->GetNode().Destroy();
    bubble = nullptr;
}

void FarmStationBubble::Init(Vec2 position, const Sprite* sprite) {
    GetNode().SetBranchLayer(GetNode().Parent()->Layer());
    GetNode().SetPosition(position);
    GetNode().SetScale(0.2f);
    // OutBack swells a little past full size before it settles.
    Tweens::Scale(&GetNode(), 1, 0.3f)->SetEase(Ease::OutBack);
    if (!sprite) return;
    exclamationImage->SetSprite(sprite);
    // Scaled by width alone, so the proportions stay: an icon 160 wide gets 80 / 160 = 0.5.
    exclamationImage->GetNode().SetScale(BUBBLE_SPRITE_SIZE / exclamationImage->GetSize().x);
}

}  // namespace Olvo
