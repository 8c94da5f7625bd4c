#pragma once
// Between pixels of the surface and units of a node, through the camera that shows it.

#include "engine/scene/Geometry.h"

namespace Olvo {

class Camera;
class Node;

namespace ScreenPoint {
const Camera* CameraOf(const Node& node);           // the topmost that shows its layer on the surface
Vec2 ToLocal(const Node& node, Vec2 surfacePoint);  // relative to the node's pivot
Vec2 ToSurface(const Node& node, Vec2 local = {});
}  // namespace ScreenPoint

}  // namespace Olvo
