#pragma once
// Collects quads and sends them in runs of one texture. A drawable's Draw gives everything in units of its own node.

#include <vector>

#include "engine/scene/Geometry.h"

struct SDL_Texture;
struct SDL_Vertex;

namespace Olvo {

class Camera;
class DrawScope;
class Texture;
struct Sprite;

class Painter {
public:
    struct Corner {
        Vec2 place;
        Vec2 uv;
        Color color;
    };

    Painter();
    ~Painter();

    // --- For drawables
    void Fill(const Rect& box, Color color);
    void Picture(const Sprite& sprite, const Rect& box, Color color);  // `box`: where its whole size lies
    void Slices(const Sprite& sprite, const Rect& box, float borderScale, Color color);  // a nine-slice
    void Quad(Texture& texture, const Rect& box, const Rect& uv, Color color);   // uv.min: at the lower left corner
    void Corners(SDL_Texture* texture, const Corner corners[4]);                 // in order around the quad
    void Pie(const Sprite* sprite, const Rect& box, float amount, Color color);  // clockwise from the top
    void SetWindow(const Rect& part);                                            // cuts what this drawable still draws
    void SnapToPixels();                                 // the node's own point, for this drawable
    const Matrix& ToPixels() const { return toPixels; }  // the node's units to pixels, y down

    // --- For the draw list
    bool Begin(const Camera& camera);
    bool Enter(const Matrix& world, DrawScope& scope) {  // false when masks or fades leave nothing
        if (&scope != entered) EnterScope(scope);
        // The camera neither turns nor leans.
        toPixels = {camera.a * world.a,
                    camera.d * world.b,
                    camera.a * world.c,
                    camera.d * world.d,
                    camera.a * world.e + camera.e,
                    camera.d * world.f + camera.f};
        clip = scopeClip;
        return !isHidden;
    }
    void End();

private:
    void EnterScope(DrawScope& scope);
    SDL_Vertex* Room(SDL_Texture* texture);  // for four more corners
    void Emit(SDL_Texture* texture, const SDL_Vertex corners[4]);
    void Cut(SDL_Texture* texture, const SDL_Vertex corners[4]);
    void Hull(Texture& page, const Sprite& sprite, const Rect& shown, Color color);
    void Patches(Texture& page, const Sprite& sprite, const Rect& shown);
    void Flush();

    std::vector<SDL_Vertex> vertices;
    size_t used = 0;
    SDL_Texture* current = nullptr;
    Matrix camera, toPixels;
    const DrawScope* entered = nullptr;
    Rect canvas, scopeClip, clip;  // pixels
    bool isHidden = false;
    float alpha = 1;
    uint32_t view = 0;
};

}  // namespace Olvo
