#include "client/ui/UiUpDownObject.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(UiUpDownObject, Component);

static constexpr float BOB_HEIGHT = 30, BOB_SECONDS = 0.5f;

void UiUpDownObject::OnEnable() {
    restPosition = GetNode().Position();
    moveSeq = Tweens::PositionY(&GetNode(), restPosition.y + BOB_HEIGHT, BOB_SECONDS)
                  ->SetEase(Ease::InOutQuad)
                  ->SetLoops(Tween::ENDLESS, LoopKind::BACK_AND_FORTH);
}

void UiUpDownObject::OnDisable() {
    moveSeq->Kill();
    GetNode().SetPosition(restPosition);
}

}  // namespace Olvo
