#pragma once
// Shows the part of the world around its node on the surface or in a texture.

#include <memory>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class RenderTexture;

class Camera : public Component {
public:
    float halfHeight = 360;    // of the part that is shown
    uint32_t layerMask = ~0u;  // a bit for each render layer of nodes
    int order = 0;             // later ones draw over earlier ones
    bool clears = false;       // first fills everything with its colour
    Color clearColor{0, 0, 0, 1};
    std::shared_ptr<RenderTexture> target;  // none: the surface

    Rect View() const;                      // what it shows, in world units
    Vec2 ToWorld(Vec2 surfacePoint) const;  // pixels of the surface or target, y up
    Vec2 ToSurface(Vec2 world) const;
    float PixelsPerUnit() const;
    Matrix ToPixels() const;  // world to pixels, y down
    Vec2 TargetSize() const;  // pixels

    void OnEnable() override;
    void OnDisable() override;
    static const std::vector<Camera*>& All();  // in drawing order, those that draw into textures first

    FIELDS(Camera, halfHeight, layerMask, order, clears, clearColor)
};

}  // namespace Olvo
