/*
 * Animates the picture of a marked block: an endless blink while it is selected, and a farewell
 * fade.
 */
#include "client/farm/SelectExpansionTile.h"

#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(SelectExpansionTile, Component);

void SelectExpansionTile::Blink() {
    // Swings to an alpha of 0.2 and back, 0.7 for each way.
    Tweens::Fade(Get<Picture>(), 0.2f, 0.7f)
        ->SetEase(Ease::InOutCubic)
        ->SetLoops(Tween::ENDLESS, LoopKind::BACK_AND_FORTH);
}

void SelectExpansionTile::FadeOut() {
    // The node is destroyed only when the fade is complete, so the picture stays until it is
    // invisible.
    Tweens::Fade(Get<Picture>(), 0, 2)->OnComplete([this] { GetNode().Destroy(); });
}

}  // namespace Olvo
