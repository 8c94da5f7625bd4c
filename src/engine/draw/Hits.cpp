/*
 * Asks the cameras from last to first, leaving out those with a target of their own, so both
 * questions favour the later camera.
 */
#include "engine/draw/Hits.h"

#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Surface.h"

namespace Olvo::Hits {

void At(Vec2 point, std::vector<Drawable*>& into) {
    const std::vector<Camera*>& cameras = Camera::All();
    // Points count up from the bottom, pixels down from the top: at a height of 600, y 100 becomes
    // 500.
    const Vec2 pixel{point.x, Surface::Size().y - point.y};
    for (size_t i = cameras.size(); i-- > 0;)
        if (!cameras[i]->target) DrawList::HitsAt(*cameras[i], pixel, into);
}

Camera* CameraOf(const Drawable& drawable) {
    const std::vector<Camera*>& cameras = Camera::All();
    for (size_t i = cameras.size(); i-- > 0;)
        if (!cameras[i]->target && (cameras[i]->layerMask >> drawable.GetNode().Layer() & 1)) return cameras[i];
    return nullptr;
}

}  // namespace Olvo::Hits
