/*
 * Wraps an animation as an effect with its own place in the drawing order. CreateEffect copies a
 * template and calls Init on the copy; the animation's end then reaches Finish through the
 * subscription made in Awake.
 */
#include "client/assets/Effect.h"

#include <algorithm>

#include "engine/draw/AnimationRoot.h"
#include "engine/draw/SortingGroup.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

namespace Olvo {

COMPONENT(Effect, Component);

void Effect::Awake() {
    subscriptions += effectAnimation->OnPlayEnd.Subscribe([this] { Finish(); });
    SetLoop(isLoop);
}

void Effect::Init(const EffectInitData& initData) {
    SetSortingOrder(initData.sortingOrder);
    SetSortingLayer(initData.sortingLayer);
    // An empty std::function throws when called, so it is left out.
    if (initData.OnFinish) OnFinish.Always(initData.OnFinish);
}

void Effect::SetLoop(bool loop) {
    isLoop = loop;
    // Keeps the current animation, or takes number 0 when Current is negative.
    effectAnimation->Play(std::max(effectAnimation->Current(), 0), isLoop ? 0 : 1);
}

SortingGroup& Effect::Group() {
    if (!sortingGroup) sortingGroup = GetNode().Get<SortingGroup>();
    if (!sortingGroup) sortingGroup = GetNode().Add<SortingGroup>();
    return *sortingGroup;
}

void Effect::SetSortingOrder(int order) {
    if (order < 0) Group().SetEnabled(false);
    Group().SetSortingOrder(order);
}

void Effect::SetSortingLayer(SortingLayer layer) { Group().SetSortingLayer(layer); }
void Effect::SetActive(bool active) { effectAnimation->GetNode().SetActive(active); }

void Effect::Finish() {
    // Raised before Destroy, so listeners are called ahead of the node's removal; a looping effect
    // raises it and stays.
    OnFinish.Raise();
    if (!isLoop) GetNode().Destroy();
}

Effect* EffectPrefabs::CreateEffect(const EffectInitData& initData) {
    Effect* effect = CopyAs<Effect>(GetPrefab(initData.effectType), initData.parent);
    if (!effect) return nullptr;
    effect->Init(initData);
    if (initData.parent) effect->GetNode().SetBranchLayer(initData.parent->Layer());
    return effect;
}

}  // namespace Olvo
