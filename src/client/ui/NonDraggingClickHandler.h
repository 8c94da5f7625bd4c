#pragma once

#include "base/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

// For surfaces that are tapped anywhere: hears the taps of the first finger or the mouse, not the drags.
class NonDraggingClickHandler : public Component, public PointerHandler {
public:
    Event<> OnClick;

    bool HandlesPointer(PointerKind kind) const override {
        return kind == PointerKind::Down || kind == PointerKind::Click;
    }
    void OnPointer(PointerKind kind, PointerEvent& event) override;

private:
    Vec2 pointerDownPos;
};

}  // namespace Olvo
