#pragma once

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

// A value between two ends, from left to right over the node's rectangle.
class Slider : public Component, public PointerHandler {
public:
    Event<float> OnChanged;  // once for each real change, also when it is set by code

    float Value() const { return value; }
    float Max() const { return max; }
    void SetValue(float newValue);

    void Awake() override { Show(); }
    bool HandlesPointer(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

private:
    void Show();

    float value = 0, min = 0, max = 1;
    bool wholeNumbers = false;
    bool interactable = true;
    OptRef<Node> fill, knob;  // stretched up to the value; standing at it
    FIELDS(Slider, value, min, max, wholeNumbers, interactable, fill, knob)
};

}  // namespace Olvo
