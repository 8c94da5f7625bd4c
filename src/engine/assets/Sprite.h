#pragma once
// A picture of an atlas. Sprites are kept by atlas and name and never freed: while their archive is not loaded they
// draw nothing, when it is loaded again they are filled again. So a `const Sprite*` may be held for ever.

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Geometry.h"

namespace Olvo {

class Texture;

// Edges that keep their size when the picture is stretched.
struct Border {
    float left = 0, bottom = 0, right = 0, top = 0;
    bool IsNone() const { return left == 0 && bottom == 0 && right == 0 && top == 0; }
};

// A part of a picture that can be drawn by itself.
struct Patch {
    static constexpr int32_t PICTURED = -1;
    Rect part;                  // 0 to 1 within `shown`
    int32_t colour = PICTURED;  // 0xRRGGBB where it is plain
};

struct Sprite {
    std::string atlas;
    std::string name;
    Texture* page = nullptr;        // none while its archive is not loaded
    Texture* halfPage = nullptr;    // the same at half its size, for pictures that are also shown much smaller
    const Sprite* finer = nullptr;  // the same for a camera that enlarges it
    float pixelsPerUnit = 1;        // of the page
    Vec2 size;                      // logical units
    Vec2 pivot{0.5f, 0.5f};         // 0 to 1, from the lower left corner
    Rect shown;                     // the part of `size` that has pixels, from the lower left corner
    Rect uv;                        // where `shown` lies in the page: min is its lower left corner
    Border border;
    std::vector<Vec2> outline;   // relative to the pivot, counter-clockwise
    std::vector<Vec2> hull;      // around its pixels, convex, 0 to 1 within `shown`; none: all of `shown`
    std::vector<Patch> patches;  // of a large picture with plain areas

    bool IsLoaded() const { return page != nullptr; }
};

namespace Sprites {

// None with a warning when no loaded archive has it.
const Sprite* Find(std::string_view name);
const Sprite* Find(std::string_view atlas, std::string_view name);
bool Has(std::string_view atlas, std::string_view name);

}  // namespace Sprites

}  // namespace Olvo
