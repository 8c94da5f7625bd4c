#include "engine/draw/Polyline.h"

#include <algorithm>

#include "engine/draw/GlyphPages.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Texture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Polyline, Drawable);

void Polyline::SetPoints(std::vector<Vec2> newPoints) {
    points = std::move(newPoints);
    Changed();
}

Rect Polyline::Bounds() const {
    if (points.empty()) return {};
    Rect all{points[0], points[0]};
    for (Vec2 point : points) all = all.With(point);
    const Vec2 edge{width, width};  // mitred corners reach beyond half the width
    return {all.min - edge, all.max + edge};
}

static Vec2 Unit(Vec2 v) {
    const float length = v.Length();
    return length > 0 ? v / length : Vec2{};
}

// Across the line at a point, so long that both pieces keep their width there.
static Vec2 Across(Vec2 before, Vec2 at, Vec2 after) {
    const Vec2 in = Unit(at - before), out = Unit(after - at);
    Vec2 along = Unit(in + out);
    if (along == Vec2{}) along = out;
    const Vec2 reference = out == Vec2{} ? in : out;
    const float cosine = std::max(along.x * reference.x + along.y * reference.y, 0.5f);
    return Vec2{-along.y, along.x} / cosine;
}

void Polyline::Draw(Painter& painter) {
    const size_t count = points.size();
    if (count < 2) return;
    SDL_Texture* texture = GlyphPages::First().Use();
    const Vec2 white = GlyphPages::White();
    const size_t pieces = count - 1;
    auto point = [&](ptrdiff_t i) { return points[size_t(std::clamp<ptrdiff_t>(i, 0, ptrdiff_t(count) - 1))]; };
    // Its edges fade out over one pixel.
    const Matrix& m = painter.ToPixels();
    const float pixel = 1 / std::max(Vec2{m.a, m.b}.Length(), 0.001f);
    const float outer = (width + pixel) / 2, inner = std::max(width - pixel, 0.0f) / 2;
    const float bands[3][2] = {{-outer, -inner}, {-inner, inner}, {inner, outer}};
    for (ptrdiff_t i = 0; i < ptrdiff_t(pieces); i++) {
        const Vec2 a = point(i), b = point(i + 1);
        const Vec2 acrossA = Across(point(i - 1), a, b), acrossB = Across(a, b, point(i + 2));
        const Color from = Lerp(color, endColor, float(i) / float(pieces)),
                    to = Lerp(color, endColor, float(i + 1) / float(pieces));
        for (const auto& [low, high] : bands) {
            const float alphaLow = low == -outer ? 0 : 1, alphaHigh = high == outer ? 0 : 1;
            const Painter::Corner corners[4] = {{a + acrossA * low, white, from.WithAlpha(from.a * alphaLow)},
                                                {b + acrossB * low, white, to.WithAlpha(to.a * alphaLow)},
                                                {b + acrossB * high, white, to.WithAlpha(to.a * alphaHigh)},
                                                {a + acrossA * high, white, from.WithAlpha(from.a * alphaHigh)}};
            painter.Corners(texture, corners);
        }
    }
}

}  // namespace Olvo
