#pragma once

#include <functional>

#include "base/Event.h"
#include "base/Fields.h"
#include "client/assets/SettingsAssets.h"
#include "engine/draw/DrawItem.h"
#include "engine/scene/Component.h"

namespace Olvo {

class AnimationRoot;
class SortingGroup;

struct EffectInitData {
    EffectType effectType = EffectType::None;
    Node* parent = nullptr;
    int sortingOrder = 0;
    SortingLayer sortingLayer = SortingLayer::Default;
    std::function<void()> OnFinish = nullptr;
};

// An animation that plays once and goes, or goes on until its parent goes.
class Effect : public Component {
public:
    Event<> OnFinish;

    void Init(const EffectInitData& initData);
    void SetLoop(bool loop);
    void SetSortingOrder(int order);  // below 0 it is sorted like any other node
    void SetSortingLayer(SortingLayer layer);
    void SetActive(bool active);

    void Awake() override;

private:
    void Finish();
    SortingGroup& Group();

    Ref<AnimationRoot> effectAnimation;
    bool isLoop = false;
    Ref<SortingGroup> sortingGroup;
    FIELDS(Effect, effectAnimation, isLoop)
};

namespace EffectPrefabs {
// Null when there is no such effect: then it sparkles less.
Effect* CreateEffect(const EffectInitData& initData);
}  // namespace EffectPrefabs

}  // namespace Olvo
