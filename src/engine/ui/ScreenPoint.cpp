/*
 * Converts between surface pixels and a node's units by way of the world; where no camera shows
 * the node, surface and world coordinates count as the same.
 */
#include "engine/ui/ScreenPoint.h"

#include "engine/draw/Camera.h"

namespace Olvo::ScreenPoint {

const Camera* CameraOf(const Node& node) {
    const Camera* found = nullptr;
    // The search goes on after a match, so the last fitting camera wins.
    for (const Camera* camera : Camera::All())
        if (!camera->target && camera->layerMask >> node.Layer() & 1) found = camera;
    return found;
}

Vec2 ToLocal(const Node& node, Vec2 surfacePoint) {
    const Camera* camera = CameraOf(node);
    return node.ToLocal(camera ? camera->ToWorld(surfacePoint) : surfacePoint);
}

Vec2 ToSurface(const Node& node, Vec2 local) {
    const Vec2 world = node.ToWorld(local);
    const Camera* camera = CameraOf(node);
    return camera ? camera->ToSurface(world) : world;
}

}  // namespace Olvo::ScreenPoint
