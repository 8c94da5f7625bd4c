/*
 * Keeps the enabled canvases, and the camera of each that has one, at the logical size of the
 * screen. FitAll acts only when that size changes, so a canvas enabled later fits itself in
 * OnEnable.
 */
#include "engine/ui/Canvas.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Surface.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Canvas, GroupAlpha);

static std::vector<Canvas*>& Live() {
    static auto* live = new std::vector<Canvas*>();
    return *live;
}

// 2400x1080 pixels give 1600x720 and 1024x768 give 1280x960; a surface without a size counts as
// 1280x720.
Vec2 Canvas::ScreenSize() {
    const Vec2 pixels = Surface::Size();
    if (pixels.x <= 0 || pixels.y <= 0) return {1280, 720};
    const float aspect = pixels.x / pixels.y;
    return aspect >= 1280.0f / 720 ? Vec2{720 * aspect, 720} : Vec2{1280, 1280 / aspect};
}

void Canvas::Fit(Vec2 size) {
    GetNode().SetSize(size);
    if (camera) camera->halfHeight = size.y / 2;
}

void Canvas::FitAll() {
    static Vec2 fitted;
    const Vec2 size = ScreenSize();
    if (size == fitted) return;
    fitted = size;
    for (Canvas* canvas : Live()) canvas->Fit(size);
}

void Canvas::OnEnable() {
    GroupAlpha::OnEnable();
    Fit(ScreenSize());
    Live().push_back(this);
}

void Canvas::OnDisable() {
    std::erase(Live(), this);
    GroupAlpha::OnDisable();
}

}  // namespace Olvo
