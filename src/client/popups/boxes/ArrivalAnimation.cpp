/*
 * Runs two independent animations for one present: the effect, which goes from start to idle, and
 * the picture, which grows and settles. IsFinished speaks of the effect and onComplete of the
 * picture, so a caller that needs both must wait for both. The "new" sign is played and hidden
 * separately.
 */
#include "client/popups/boxes/ArrivalAnimation.h"

#include "client/assets/SpriteManager.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(ArrivalAnimation, Component);

void ArrivalAnimation::StartAnimation(const Template* prefab, const Sprite* sprite, float scale1, float scale2,
                                      std::function<void()> onComplete) {
    arrivalRoot = CopyAs<AnimationRoot>(prefab, effectStage);
    // When the start animation ends, idle takes over, and that step sets finished.
    if (arrivalRoot) subscriptions += arrivalRoot->OnPlayEnd.Subscribe([this] { PlayAnimation(AnimationName::IDLE); });
    PlayAnimation(AnimationName::START);

    presentSpriteRenderer->SetSprite(SpriteManager::GetCloseUp(sprite));
    Node* picture = &presentSpriteRenderer->GetNode();
    // From 0 to scale1 to scale2 in 0.1 s each: with 1.2 and 1 the picture overshoots, then
    // settles after 0.2 s.
    picture->SetScale(0);
    Tweens::Sequence(picture)
        ->Append(Tweens::Scale(picture, scale1, EXPANSION_DURATION))
        ->Append(Tweens::Scale(picture, scale2, EXPANSION_DURATION))
        ->OnComplete(std::move(onComplete));
}

void ArrivalAnimation::PlayAnimation(AnimationName animation) {
    const bool isStart = animation == AnimationName::START;
    const bool plays = arrivalRoot && arrivalRoot->Play(isStart ? "start" : "idle", isStart ? 1 : 0);
    // Also true when there is no effect or it can't play, as no end would be reported and a
    // waiting caller would never go on.
    finished = !isStart || !plays;
}

void ArrivalAnimation::PlayNew() {
    newRoot->GetNode().SetActive(true);
    newRoot->Play(0, 1);
}

void ArrivalAnimation::HideNew() {
    newRoot->Stop();
    newRoot->GetNode().SetActive(false);
}

void ArrivalAnimation::DestroyAnimation() {
    if (arrivalRoot) arrivalRoot->GetNode().Destroy();
}

}  // namespace Olvo
