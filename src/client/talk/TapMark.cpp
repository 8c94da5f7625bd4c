/*
 * Blinks a text through its alpha, counting whole seconds of game time since it was last enabled.
 */
#include "client/talk/TapMark.h"

#include "base/Clock.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(TapMark, UiText);

void TapMark::OnEnable() {
    UiText::OnEnable();
    shownAt = Clock::GameTime();
    color.a = 1;
}

// The cast drops the fraction: at 1.4 seconds it gives 1, which is odd, so the mark is gone.
void TapMark::Update() { color.a = int(Clock::GameTime() - shownAt) % 2 == 0 ? 1 : 0; }

}  // namespace Olvo
