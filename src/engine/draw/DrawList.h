#pragma once
// Draws what the cameras see: keeps the order and the bounds right, then walks what is in view.

#include <memory>
#include <vector>

#include "engine/scene/Geometry.h"

namespace Olvo {

class Camera;
class DrawScope;
class Drawable;
class Painter;
class SortingGroup;
class Texture;
class VisibilityWatch;

class DrawList {
public:
    static void NoteMoved(Drawable& drawable);
    static void Forget(Drawable& drawable);
    static void Watch(VisibilityWatch& watch, bool on);

    // Once a frame, drawn or not: settles layouts, order and bounds, then tells who came into view or left it.
    static void Update();

    static void Draw(Painter& painter);                                                  // every camera in its order
    static void HitsAt(const Camera& camera, Vec2 pixel, std::vector<Drawable*>& into);  // y down

    // What the camera shows of this branch alone, as large as its view. None as long as nothing has been drawn.
    static std::shared_ptr<Texture> Photograph(const SortingGroup& branch, Camera& camera);

private:
    static void Settle();
    static void DrawScopeItems(DrawScope& list, const Rect& view, uint32_t layers, Painter& painter);
    struct HitQuery;
    static void HitItems(DrawScope& list, const HitQuery& query);
};

}  // namespace Olvo
