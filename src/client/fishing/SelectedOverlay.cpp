/*
 * Starts one endless tween that takes the drawable's alpha to 0.5 and back, so nothing has to
 * drive it afterwards.
 */
#include "client/fishing/SelectedOverlay.h"

#include "engine/draw/Drawable.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(SelectedOverlay, Component);

void SelectedOverlay::Start() {
    Tweens::Fade(Get<Drawable>(), 0.5f, 0.6f)
        ->SetEase(Ease::InOutCubic)
        ->SetLoops(Tween::ENDLESS, LoopKind::BACK_AND_FORTH);
}

}  // namespace Olvo
