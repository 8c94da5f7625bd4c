#include "Hull.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Geometry.h"

namespace Olvo::Pack {

static constexpr float MARGIN = 9;  // three pixels each way: smoothing reaches so far on a page of half the size
static constexpr float MOST_KEPT = 0.85f;

static float Along(Vec2 way, Vec2 point) { return way.x * point.x + way.y * point.y; }

static std::vector<Vec2> CutOff(const std::vector<Vec2>& shape, Vec2 way, float beyond) {
    std::vector<Vec2> kept;
    for (size_t i = 0; i < shape.size(); i++) {
        const Vec2 from = shape[i], to = shape[(i + 1) % shape.size()];
        const float a = beyond - Along(way, from), b = beyond - Along(way, to);
        if (a >= 0) kept.push_back(from);
        if ((a >= 0) != (b >= 0)) kept.push_back(Lerp(from, to, a / (a - b)));
    }
    return kept;
}

static float AreaOf(const std::vector<Vec2>& shape) {
    float twice = 0;
    for (size_t i = 0; i < shape.size(); i++) {
        const Vec2 from = shape[i], to = shape[(i + 1) % shape.size()];
        twice += from.x * to.y - to.x * from.y;
    }
    return std::abs(twice) / 2;
}

List<float> HullOf(const Pixels& pixels) {
    const float width = float(pixels.width), height = float(pixels.height);
    std::vector<Vec2> shape{{0, 0}, {width, 0}, {width, height}, {0, height}};
    for (const Vec2 way : {Vec2{1, 2}, Vec2{-1, 2}, Vec2{1, -2}, Vec2{-1, -2}}) {
        float furthest = -INFINITY;
        for (int y = 0; y < pixels.height; y++)
            for (int x = 0; x < pixels.width; x++)
                if (pixels.At(x, y)[3]) furthest = std::max(furthest, Along(way, {float(x) + 0.5f, float(y) + 0.5f}));
        shape = CutOff(shape, way, furthest + MARGIN);
    }
    List<float> hull;
    if (AreaOf(shape) > MOST_KEPT * width * height) return hull;
    for (const Vec2 corner : shape) hull.insert(hull.end(), {corner.x / width, 1 - corner.y / height});
    return hull;
}

}  // namespace Olvo::Pack
