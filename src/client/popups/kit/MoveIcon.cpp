/*
 * Animates one icon from its start to its target. Init sets up picture, count and fade; Update
 * waits out a short delay and any blocking, then Jump runs the flight once; OnMoveCompleted
 * reports the landing, pulses the target and removes the icon. The target's position is read once
 * in Init, so a target that moves later does not change where the icon lands.
 */
#include "client/popups/kit/MoveIcon.h"

#include <algorithm>

#include "base/Clock.h"
#include "client/assets/Effect.h"
#include "client/ui/BlockLayer.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Tween.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(MoveIcon, Component);

static constexpr float FADE_DURATION = 0.5f, SCALE_DURATION = 0.1f, START_SCALE = 1.1f, END_SCALE = 0.8f;
static constexpr float ANIM_JUMP_POWER = 200, ANIM_DURATION = 1.4f;
static constexpr float TARGET_SCALE_DURATION = 0.2f, TARGET_SCALE = 1.1f;

static constexpr float LARGEST_PICTURE = 88;  // a building flies no larger than a turnip

static void FadeIn(Drawable& drawable) {
    drawable.color.a = 0;
    Tweens::Fade(&drawable, 1, FADE_DURATION);
}

void MoveIcon::Init(const MoveIconParam& param) {
    Node& node = GetNode();
    target = param.target;
    position = param.target ? param.target->WorldPosition() : Vec2();
    onComplete = param.onComplete;
    if (param.isCoreOrItem)
        subscriptions += CoreDataService::OnCoreAndItemsRefreshed.Subscribe([this] { GetNode().Destroy(); });

    spriteRenderer->SetSprite(param.image);
    // The order falls as the sibling index rises: index 2 gets -2, index 3 gets -3.
    spriteRenderer->SetSortingOrder(-int(node.SiblingIndex()));
    const Vec2 size = spriteRenderer->GetSize();
    // With the limit itself in the max, the divisor is at least 88 and a picture is never
    // enlarged: 176 by 100 gives 88 / 176 = 0.5, while 40 by 40 stays at 1.
    spriteRenderer->GetNode().SetScale(LARGEST_PICTURE / std::max({size.x, size.y, LARGEST_PICTURE}));
    node.SetScale(param.imageScale);
    node.SetWorldPosition(param.initialPosition.value_or(Vec2()));
    FadeIn(*spriteRenderer);
    text->SetText(param.count > 0 ? "x" + std::to_string(param.count) : "");
    FadeIn(*text);
    Tweens::Scale(&node, START_SCALE, SCALE_DURATION);
    // Holds the jump back until the scale tween above has had its 0.1 seconds, as Jump starts
    // another tween on the same scale.
    startTime = Clock::GameTime() + SCALE_DURATION;
    isFlying = true;
}

void MoveIcon::Update() {
    // While the layer blocks, the icon stays where it is and the test is made again on the next
    // update.
    if (isFlying && !jumped && !BlockLayer::IsBlocking() && Clock::GameTime() > startTime) Jump();
}

// Upper targets are reached from below, lower ones from above.
void MoveIcon::Jump() {
    jumped = true;
    Node& node = GetNode();
    // The tween moves the node within its parent, so the stored world position is converted first.
    const Vec2 to = node.Parent() ? node.Parent()->ToLocal(position) : position;
    const float height = position.y > 0 ? -ANIM_JUMP_POWER : ANIM_JUMP_POWER;
    Tweens::Sequence(this)
        ->Append(Tweens::Jump(&node, to, height, ANIM_DURATION)->SetEase(Ease::InQuad))
        ->Join(Tweens::Scale(&node, END_SCALE, ANIM_DURATION)->SetEase(Ease::InExpo))
        ->OnComplete([this] { OnMoveCompleted(); });
}

// Icons that land close behind one another share one burst.
void MoveIcon::Sparkle() {
    Node* layer = GetNode().Parent();
    const auto sparklesHere = [this](const Node* other) {
        return other->Get<Effect>() && other->WorldPosition() == position;
    };
    // Positions are compared exactly, so only an effect at this very point suppresses a new one.
    if (std::ranges::none_of(layer->Children(), sparklesHere)) Copy(landingEffect, layer)->SetWorldPosition(position);
}

void MoveIcon::OnMoveCompleted() {
    if (const auto complete = onComplete) complete();
    // The target may have gone during the flight. The landing has been reported by now, and there
    // is nothing left to pulse.
    if (!target) return GetNode().Destroy();
    // Hidden at once but destroyed only after the pulse; MoveIconLayer::IsFlying skips inactive
    // icons, so a landed one no longer counts.
    GetNode().SetActive(false);
    if (target->IsActive()) Sparkle();
    Tweens::Sequence(target)
        ->Append(Tweens::Scale(target, TARGET_SCALE, TARGET_SCALE_DURATION))
        ->Append(Tweens::Scale(target, 1, TARGET_SCALE_DURATION))
        ->OnKill([self = Ref<MoveIcon>(this)] {
            // The icon may have been destroyed while the target was still pulsing, hence the test.
            if (self) self->GetNode().Destroy();
        });
}

}  // namespace Olvo
