#pragma once
// Rectangles measured from the top left corner of their parent's: x to the right, y upwards, so whatever lies inside
// has a y of at most 0. For nodes whose anchors are one point, as SetAnchor makes them.

#include <utility>

#include "engine/ui/LayoutGroup.h"

namespace Olvo::RectTransformExtensions {

void SetAnchor(Node& node, Align point, Vec2 position = {});  // anchors and pivot; the position from there

bool CheckIsDescendant(const Node& node, const Node& ancestor);  // not of itself
Vec2 CalcTopLeftAnchoredPos(const Node& node);
Vec2 CalcTopLeftAncestorOffset(const Node& node, const Node& ancestor);  // of the parent's corner
Vec2 CalcTopLeftAnchoredPosRelativeTo(const Node& node, const Node& ancestor);
void SetAnchoredPosRelativeTo(Vec2 newPosition, Node& node, const Node& ancestor);

std::pair<float, float> CalcLeftAndRight(const Node& node);
std::pair<float, float> CalcTopAndBottom(const Node& node);
std::pair<float, float> CalcTopAndBottomRelativeTo(const Node& node, const Node& ancestor);
Vec2 GetCenterPosition(const Node& node);  // in the world

void ResizeToContents(Node& node, const Padding& padding = {});  // around its children, which stay where they are

}  // namespace Olvo::RectTransformExtensions
