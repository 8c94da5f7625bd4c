/*
 * Converts between a node's offset, which runs from its anchor to its pivot, and the place of its
 * top left corner as seen from its parent's or a further ancestor's. CalcTopLeftAnchoredPos is the
 * step the other measurements build on, and going up the tree sums it. ResizeToContents uses it to
 * refit a node around its children and then shifts them back by what the node moved.
 */
#include "engine/ui/RectTransformExtensions.h"

#include "base/Log.h"
#include "engine/scene/Node.h"

namespace Olvo::RectTransformExtensions {

void SetAnchor(Node& node, Align point, Vec2 position) {
    const Vec2 anchor = AnchorOf(point);
    node.SetAnchors(anchor, anchor);
    node.SetPivot(anchor);
    node.SetOffset(position);
}

bool CheckIsDescendant(const Node& node, const Node& ancestor) {
    return &node != &ancestor && node.IsWithin(&ancestor);
}

// A node of 50x20 centred in a parent of 200x100, with anchor and pivot in the middle and no
// offset: (-25, 10) plus (100, -50) gives (75, -40). Without a parent the anchor part is zero.
Vec2 CalcTopLeftAnchoredPos(const Node& node) {
    const Vec2 size = node.Size(), around = node.Parent() ? node.Parent()->Size() : Vec2{};
    const Vec2 pivot = node.Pivot(), anchor = node.AnchorMin();
    const Vec2 fromPivot{-pivot.x * size.x, (1 - pivot.y) * size.y};
    const Vec2 toAnchor{anchor.x * around.x, -(1 - anchor.y) * around.y};
    return node.Offset() + fromPivot + toAnchor;
}

// The ancestor's own position is left out, so a direct child gets zero. If the ancestor is not
// above the node, the sum runs up to the root.
Vec2 CalcTopLeftAncestorOffset(const Node& node, const Node& ancestor) {
    Vec2 sum;
    for (const Node* above = node.Parent(); above && above != &ancestor; above = above->Parent())
        sum += CalcTopLeftAnchoredPos(*above);
    return sum;
}

Vec2 CalcTopLeftAnchoredPosRelativeTo(const Node& node, const Node& ancestor) {
    if (CheckIsDescendant(node, ancestor))
        return CalcTopLeftAnchoredPos(node) + CalcTopLeftAncestorOffset(node, ancestor);
    Log::Error("rectTransformはancestorの子孫じゃない");
    return {};
}

// Written as a plain offset, so newPosition is the top left corner when both anchor and pivot are
// the upper left.
void SetAnchoredPosRelativeTo(Vec2 newPosition, Node& node, const Node& ancestor) {
    node.SetOffset(newPosition - CalcTopLeftAncestorOffset(node, ancestor));
}

std::pair<float, float> CalcLeftAndRight(const Node& node) {
    const float left = CalcTopLeftAnchoredPos(node).x;
    return {left, left + node.Size().x};
}

std::pair<float, float> CalcTopAndBottom(const Node& node) {
    const float top = CalcTopLeftAnchoredPos(node).y;
    return {top, top - node.Size().y};
}

std::pair<float, float> CalcTopAndBottomRelativeTo(const Node& node, const Node& ancestor) {
    // Called before the check because it logs the error for a node that is no descendant.
    const float top = CalcTopLeftAnchoredPosRelativeTo(node, ancestor).y;
    if (!CheckIsDescendant(node, ancestor)) return {};
    return {top, top - node.Size().y};
}

Vec2 GetCenterPosition(const Node& node) { return node.ToWorld(node.LocalRect().Centre()); }

static Vec2 ContentSize(const Node& child) {
    const auto* group = child.Get<LayoutGroup>();
    return (group ? group->PreferredSize() : child.Size()) * child.Scale();
}

void ResizeToContents(Node& node, const Padding& padding) {
    if (node.ChildCount() == 0) return;
    const auto areaOf = [](const Node& child) {
        const Vec2 corner = CalcTopLeftAnchoredPos(child), size = ContentSize(child);
        return Rect{{corner.x, corner.y - size.y}, {corner.x + size.x, corner.y}};
    };
    Rect all = areaOf(*node.Child(0));
    for (const Node* child : node.Children()) all = all.Joined(areaOf(*child));
    all = {all.min - Vec2{padding.left, padding.bottom}, all.max + Vec2{padding.right, padding.top}};

    // Resizing happens around the pivot, so the corner shifts by itself and move makes up for
    // that. Width 100, pivot 0.5, children from 20 to 180: growth is 60 and move is 20 + 30 = 50.
    const Vec2 growth = all.Size() - node.Size(), pivot = node.Pivot();
    const Vec2 move{all.min.x + pivot.x * growth.x, all.max.y - (1 - pivot.y) * growth.y};
    node.SetSize(all.Size());
    node.SetOffset(node.Offset() + move);
    // A child's anchor travels with the node and with its growth, so both are taken off again.
    for (Node* child : node.Children())
        child->SetOffset(child->Offset() - move - growth * (child->AnchorMin() - pivot));
}

}  // namespace Olvo::RectTransformExtensions
