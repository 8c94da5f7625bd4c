/*
 * Shows a value by resizing a mask along one axis. Init measures the bar and lays out the nodes
 * below it, and SetValue then gives the mask its share of maxSize.
 */
#include "client/ui/UiGauge.h"

#include <algorithm>

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiGauge, Component);

void UiGauge::Init() {
    // Awake and SetValue both come here, in either order. Once a size above zero is found the
    // layout is left alone.
    if (maxSize > 0) return;
    const Vec2 size = GetNode().Size();
    // A bar 100 wide with a border of 4 leaves 92, of which a value of 0.5 shows 46.
    maxSize = std::max(0.0f, (direction == Direction::Horizontal ? size.x : size.y) - 2 * border);
    SetAnchor(GetNode(), border);
}

// What is filled grows from the left or from the bottom.
void UiGauge::SetAnchor(const Node& parent, float inset) const {
    const Vec2 start = direction == Direction::Horizontal ? Vec2{0, 0.5f} : Vec2{0.5f, 0};
    for (Node* child : parent.Children()) {
        child->SetAnchors(start, start);
        child->SetPivot(start);
        child->SetOffset(direction == Direction::Horizontal ? Vec2{inset, 0} : Vec2{0, inset});
        child->SetSize(parent.Size() - Vec2{inset, inset} * 2);
        // Only the first level is inset; deeper nodes fill their parent, or the border would be
        // taken off again at each level.
        SetAnchor(*child, 0);
    }
}

void UiGauge::SetValue(float value) {
    Init();
    const float filled = std::clamp(value, 0.0f, 1.0f) * maxSize;
    if (direction == Direction::Horizontal) maskImage->SetWidth(filled);
    else maskImage->SetHeight(filled);
}

}  // namespace Olvo
