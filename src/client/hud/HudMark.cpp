/*
 * Switches the mark on or off, with a pop when it appears.
 */
#include "client/hud/HudMark.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(HudMark, Component);

void HudMark::Refresh() {
    if (isDue) SetShown(isDue());
}

void HudMark::SetShown(bool on) {
    Node& node = GetNode();
    // An unchanged state returns here, so repeated refreshes don't replay the pop.
    if (on == node.IsActiveSelf()) return;
    node.SetActive(on);
    Tweens::Kill(&node);
    node.SetScale(1);
    if (!node.IsActive()) return;
    node.SetScale(0.3f);
    Tweens::Scale(&node, 1, 0.3f)->SetEase(Ease::OutBack);
}

}  // namespace Olvo
