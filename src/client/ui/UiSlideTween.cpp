#include "client/ui/UiSlideTween.h"

#include "engine/draw/Drawable.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(UiSlideTween, Component);

static constexpr float DURATION = 0.6f;
static constexpr float DISTANCE = 20;

void UiSlideTween::DoSlideTween() {
    if (sequence) sequence->Complete();
    Node& node = GetNode();
    const float place = node.Position().x;
    node.SetPosition({place + DISTANCE, node.Position().y});
    sequence = Tweens::Sequence(&node);
    sequence->Append(Tweens::PositionX(&node, place, DURATION)->SetEase(Ease::OutBack));
    for (const auto* list : {&images, &texts}) {
        for (Drawable* drawable : *list) {
            if (!drawable) continue;
            const float alpha = drawable->color.a;
            drawable->color.a = 0;
            sequence->Join(Tweens::Fade(drawable, alpha, DURATION));
        }
    }
}

}  // namespace Olvo
