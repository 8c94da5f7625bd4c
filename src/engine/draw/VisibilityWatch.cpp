/*
 * Registers with DrawList while enabled; switching off resets the state to not visible without
 * raising OnChanged here.
 */
#include "engine/draw/VisibilityWatch.h"

#include "engine/draw/DrawList.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(VisibilityWatch, Component);

void VisibilityWatch::OnEnable() { DrawList::Watch(*this, true); }

void VisibilityWatch::OnDisable() {
    DrawList::Watch(*this, false);
    visible = false;
}

}  // namespace Olvo
