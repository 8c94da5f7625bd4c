#include "client/ui/ButtonLongTap.h"

#include "base/Clock.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ButtonLongTap, Component);

void ButtonLongTap::OnPointer(PointerKind kind, PointerEvent& event) {
    if (!event.IsMain()) return;
    isPointerDown = kind == PointerKind::Down;
    timer = 0;
}

void ButtonLongTap::Update() {
    if (!isPointerDown) return;
    timer += Clock::DeltaTime();
    if (timer < longTapTime) return;
    isPointerDown = false;
    onLongTap.Raise();
}

}  // namespace Olvo
