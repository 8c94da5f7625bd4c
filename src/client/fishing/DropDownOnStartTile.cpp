#include "client/fishing/DropDownOnStartTile.h"

#include "base/Random.h"
#include "engine/draw/Drawable.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(DropDownOnStartTile, Component);

// It is unseen until it falls: on a tall screen it would hang in the air.
void DropDownOnStartTile::Start() {
    Node& node = GetNode();
    const Vec2 place = node.Position();
    const float delay = Random::Range(0.0f, maxDelay);
    node.SetPosition(place + Vec2{0, HEIGHT});
    Tweens::Position(&node, place, MOVE_DURATION)->SetEase(Ease::InCubic)->SetDelay(delay);
    if (Drawable* picture = node.GetBelow<Drawable>()) {
        picture->color.a = 0;
        Tweens::Fade(picture, 1, MOVE_DURATION / 2)->SetDelay(delay + MOVE_DURATION / 2);
    }
}

}  // namespace Olvo
