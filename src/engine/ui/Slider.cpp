/*
 * Turns the pointer's place along the node into a value, and the value into the anchors of fill
 * and knob. Pointer and code both go through SetValue, which shows and reports only a real change.
 */
#include "engine/ui/Slider.h"

#include <algorithm>

#include "engine/scene/ComponentClass.h"
#include "engine/ui/ScreenPoint.h"

namespace Olvo {

COMPONENT(Slider, Component);

void Slider::SetValue(float newValue) {
    // std::clamp needs ordered ends; with max below min the value becomes min.
    newValue = std::clamp(wholeNumbers ? std::round(newValue) : newValue, min, std::max(min, max));
    if (newValue == value) return;
    value = newValue;
    Show();
    OnChanged.Raise(value);
}

void Slider::Show() {
    const float share = max > min ? (value - min) / (max - min) : 0;
    if (fill) fill->SetAnchors({0, fill->AnchorMin().y}, {share, fill->AnchorMax().y});
    if (knob) knob->SetAnchors({share, knob->AnchorMin().y}, {share, knob->AnchorMax().y});
}

// It takes drags, so that a scroll view around it stays still.
bool Slider::HandlesPointer(PointerKind kind) const {
    return kind == PointerKind::Down || kind == PointerKind::Up || kind == PointerKind::Drag;
}

void Slider::OnPointer(PointerKind kind, PointerEvent& event) {
    if (!interactable || !event.IsMain() || kind == PointerKind::Up) return;
    const Rect track = GetNode().LocalRect();
    const float x = ScreenPoint::ToLocal(GetNode(), event.position).x;
    if (track.IsEmpty()) return;
    // With values from 0 to 10 and a track from -100 to 100, x = 50 gives 0.75 and so 7.5.
    SetValue(min + (max - min) * std::clamp((x - track.min.x) / track.Size().x, 0.0f, 1.0f));
}

}  // namespace Olvo
