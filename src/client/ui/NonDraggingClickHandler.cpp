#include "client/ui/NonDraggingClickHandler.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Pointers.h"

namespace Olvo {

COMPONENT(NonDraggingClickHandler, Component);

void NonDraggingClickHandler::OnPointer(PointerKind kind, PointerEvent& event) {
    if (!event.IsMain()) return;
    if (kind == PointerKind::Down) pointerDownPos = event.position;
    else if ((event.position - pointerDownPos).Length() < Pointers::DragThreshold()) OnClick.Raise();
}

}  // namespace Olvo
