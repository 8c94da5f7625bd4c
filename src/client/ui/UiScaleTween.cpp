#include "client/ui/UiScaleTween.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(UiScaleTween, Component);

void UiScaleTween::Awake() {
    if (!objectToBeScaled) objectToBeScaled = &GetNode();
    originalScale = objectToBeScaled->Scale();
}

void UiScaleTween::Start() {
    if (doOnStart) DoScaleTween();
}

void UiScaleTween::DoScaleTween() {
    Node* node = objectToBeScaled;
    if (!node) return;
    if (sequence) sequence->Kill();
    node->SetScale(originalScale);
    const Vec2 scales[] = {originalScale,
                           {maxScale, maxScale},
                           Vec2{1, 1} - Vec2{maxScale - 1, maxScale - 1} / 2,
                           originalScale,
                           originalScale};
    sequence = Tweens::Value(node, 0, 3, totalTime, [=, held = Ref<Node>(node)](float t) {
                   const int third = int(t);
                   if (held) held->SetScale(Lerp(scales[third], scales[third + 1], t - float(third)));
               })->SetEase(Ease::OutCubic);
}

}  // namespace Olvo
