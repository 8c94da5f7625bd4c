/*
 * Keeps the list of enabled cameras and converts between world units and the pixels of a camera's
 * target. ToPixels holds the mapping, with y down and the node's place in the middle; ToWorld and
 * ToSurface go through it and flip y.
 */
#include "engine/draw/Camera.h"

#include <algorithm>

#include "engine/draw/Surface.h"
#include "engine/draw/Texture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Camera, Component);

static std::vector<Camera*>& Cameras() {
    static auto* cameras = new std::vector<Camera*>();
    return *cameras;
}

void Camera::OnEnable() { Cameras().push_back(this); }
void Camera::OnDisable() { std::erase(Cameras(), this); }

// Sorts the shared list in place; cameras of equal order keep their sequence.
const std::vector<Camera*>& Camera::All() {
    std::vector<Camera*>& cameras = Cameras();
    auto before = [](const Camera* a, const Camera* b) {
        if (!a->target != !b->target) return bool(a->target);
        return a->order < b->order;
    };
    for (size_t i = 1; i < cameras.size(); i++)  // few, and nearly always in order: an insertion sort
        for (size_t k = i; k > 0 && before(cameras[k], cameras[k - 1]); k--) std::swap(cameras[k], cameras[k - 1]);
    return cameras;
}

Vec2 Camera::TargetSize() const {
    return target ? Vec2{float(target->Width()), float(target->Height())} : Surface::Size();
}

float Camera::PixelsPerUnit() const { return TargetSize().y / (2 * halfHeight); }

Rect Camera::View() const {
    const Vec2 size = TargetSize();
    return Rect::Around(GetNode().WorldPosition(), Vec2{size.x / std::max(size.y, 1.0f), 1} * (2 * halfHeight));
}

Matrix Camera::ToPixels() const {
    const Vec2 size = TargetSize(), place = GetNode().WorldPosition();
    const float scale = PixelsPerUnit();
    // With a target of 1280 by 720, halfHeight 360 and the node at (100, 50), scale is 1: world
    // (100, 50) lands on (640, 360) and (100, 150) on (640, 260).
    return {scale, 0, 0, -scale, size.x / 2 - place.x * scale, size.y / 2 + place.y * scale};
}

Vec2 Camera::ToWorld(Vec2 point) const { return ToPixels().Inverse().Apply({point.x, TargetSize().y - point.y}); }

Vec2 Camera::ToSurface(Vec2 world) const {
    const Vec2 pixel = ToPixels().Apply(world);
    return {pixel.x, TargetSize().y - pixel.y};
}

}  // namespace Olvo
