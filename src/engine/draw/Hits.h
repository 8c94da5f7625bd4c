#pragma once
// What lies under a pointer.

#include <vector>

#include "engine/scene/Geometry.h"

namespace Olvo {

class Camera;
class Drawable;

namespace Hits {

// The touchable drawables under a point of the surface (pixels, y up), topmost first, as far as masks show them.
void At(Vec2 surfacePoint, std::vector<Drawable*>& into);

// The camera that shows this drawable on the surface; none when no one does.
Camera* CameraOf(const Drawable& drawable);

}  // namespace Hits

}  // namespace Olvo
