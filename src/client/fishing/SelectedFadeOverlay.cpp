/*
 * Plays a ripple on demand: the node is shown at full alpha and normal size, grows while it fades,
 * then hides itself.
 */
#include "client/fishing/SelectedFadeOverlay.h"

#include "engine/draw/GroupAlpha.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(SelectedFadeOverlay, Component);

void SelectedFadeOverlay::Init(const Sprite* sprite) { spriteRenderer->SetSprite(sprite); }

void SelectedFadeOverlay::Select() {
    Node& node = GetNode();
    // A ripple still running would otherwise hide the node in the middle of the new one.
    Tweens::Kill(this);
    node.SetActive(true);
    node.SetScale(1);
    fade->alpha = 1;
    Tweens::Sequence(this)
        ->Append(Tweens::Fade(fade, 0, DURATION))
        ->Join(Tweens::Scale(&node, SCALE, DURATION))
        ->OnComplete([this] { GetNode().SetActive(false); });
}

}  // namespace Olvo
