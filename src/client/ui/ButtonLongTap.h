#pragma once

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

// Tells once when a finger has rested on it.
class ButtonLongTap : public Component, public PointerHandler {
public:
    Event<> onLongTap;

    bool HandlesPointer(PointerKind kind) const override {
        return kind == PointerKind::Down || kind == PointerKind::Up;
    }
    void OnPointer(PointerKind kind, PointerEvent& event) override;
    void Update() override;
    void OnDisable() override { isPointerDown = false; }

private:
    float longTapTime = 1;  // seconds
    float timer = 0;
    bool isPointerDown = false;
    FIELDS(ButtonLongTap, longTapTime)
};

}  // namespace Olvo
