/*
 * Turns boxes, sprites and pies into textured quads and sends them to SDL in batches. For each
 * camera Begin picks and clears the target, EnterScope takes over the clip and fade of a scope,
 * the drawing methods follow, and End sends what is left. The quads are mapped by toPixels and
 * faded by alpha; with a mask they pass through Emit, which drops or cuts them. Room gathers them
 * until the texture changes or the batch is full, so drawing order is kept.
 */
#include "engine/draw/Painter.h"

#include <SDL.h>

#include <algorithm>

#include "engine/assets/Sprite.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawScope.h"
#include "engine/draw/GlyphPages.h"
#include "engine/draw/Surface.h"
#include "engine/draw/Texture.h"

namespace Olvo {

static constexpr size_t MOST_VERTICES = 65536;  // what 16-bit indices reach
static constexpr float HALVED_BELOW = 0.54f;    // of its size: from here on a picture would begin to glitter
static constexpr float FINER_ABOVE = 1.1f;      // and from here on to blur
static constexpr float HULL_FROM = 6000;        // pixels: from here on empty corners cost more than further vertices

Painter::Painter() : vertices(1024) {}
Painter::~Painter() = default;

static uint8_t ToByte(float value) { return uint8_t(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); }

// Colours are premultiplied, as all textures are.
static inline SDL_Color ToBytes(const Color& color, float alpha) {
    const float a = color.a * alpha;
    if (a == 1 && color.r == 1 && color.g == 1 && color.b == 1) return {255, 255, 255, 255};
    return {ToByte(color.r * a), ToByte(color.g * a), ToByte(color.b * a), ToByte(a)};
}

// --- The view ------------------------------------------------------------------------------

bool Painter::Begin(const Camera& of) {
    SDL_Renderer* renderer = Surface::Renderer();
    SDL_Texture* target = of.target ? of.target->Use() : nullptr;
    // No target means the surface; a camera whose target has no texture draws nothing rather than
    // onto the surface.
    if (!renderer || (of.target && !target)) return false;
    if (SDL_GetRenderTarget(renderer) != target) SDL_SetRenderTarget(renderer, target);
    // A target is cleared in any case, to transparent if the camera does not clear. On the surface
    // such a camera draws over what is there.
    if (of.clears || of.target) {
        const SDL_Color fill = of.clears ? ToBytes(of.clearColor, 1) : SDL_Color{0, 0, 0, 0};
        SDL_SetRenderDrawColor(renderer, fill.r, fill.g, fill.b, fill.a);
        SDL_RenderClear(renderer);
    }
    camera = of.ToPixels();
    canvas = {{}, of.TargetSize()};
    // Clip and alpha of a scope hold for one view only, so each view gets its own number and
    // scopes must be entered again.
    view = DrawScope::NewView();
    entered = nullptr;
    return true;
}

void Painter::EnterScope(DrawScope& scope) {
    const DrawScope::Effect& effect = scope.EffectFor(camera, view);
    entered = &scope;
    alpha = effect.alpha;
    scopeClip = effect.clip;
    isHidden = effect.alpha <= 0 || effect.clip.IsEmpty();
}

// Waiting quads belong to this target, so this has to come before the next Begin switches it.
void Painter::End() { Flush(); }

// --- Quads ---------------------------------------------------------------------------------

void Painter::Flush() {
    // Every quad is two triangles, 0 1 2 and 0 2 3, so one index list serves all batches: 12
    // vertices use its first 18 entries.
    static const std::vector<uint16_t> INDICES = [] {
        std::vector<uint16_t> indices;
        for (size_t i = 0; i < MOST_VERTICES; i += 4)
            for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(uint16_t(i + corner));
        return indices;
    }();
    if (used == 0) return;
    const SDL_Vertex* first = vertices.data();
    SDL_RenderGeometryRaw(Surface::Renderer(), current, &first->position.x, sizeof(SDL_Vertex), &first->color,
                          sizeof(SDL_Vertex), &first->tex_coord.x, sizeof(SDL_Vertex), int(used), INDICES.data(),
                          int(used / 4 * 6), 2);
    used = 0;
}

SDL_Vertex* Painter::Room(SDL_Texture* texture) {
    if (texture != current || used == MOST_VERTICES) {
        Flush();
        current = texture;
    }
    // Doubling from 1024 reaches the limit of 65536 exactly, and all sizes divide by four, so a
    // whole quad fits. Growing may move the vertices: a pointer from Room is good only until the
    // next call.
    if (used == vertices.size()) vertices.resize(used * 2);
    SDL_Vertex* room = &vertices[used];
    used += 4;
    return room;
}

void Painter::Emit(SDL_Texture* texture, const SDL_Vertex corners[4]) {
    // An infinite left edge stands for no mask. Otherwise quads outside are dropped, those across
    // an edge are cut and those wholly inside go on unchanged.
    if (clip.min.x > -INFINITY) {
        Rect bounds{{INFINITY, INFINITY}, {-INFINITY, -INFINITY}};
        for (int i = 0; i < 4; i++) bounds = bounds.With({corners[i].position.x, corners[i].position.y});
        if (!bounds.Overlaps(clip)) return;
        if (bounds.Cut(clip) != bounds) return Cut(texture, corners);
    }
    std::copy(corners, corners + 4, Room(texture));
}

static SDL_Vertex Between(const SDL_Vertex& p, const SDL_Vertex& q, float t) {
    auto mix = [t](uint8_t a, uint8_t b) { return uint8_t(Lerp(float(a), float(b), t) + 0.5f); };
    return {
        {Lerp(p.position.x, q.position.x, t), Lerp(p.position.y, q.position.y, t)},
        {mix(p.color.r, q.color.r), mix(p.color.g, q.color.g), mix(p.color.b, q.color.b), mix(p.color.a, q.color.a)},
        {Lerp(p.tex_coord.x, q.tex_coord.x, t), Lerp(p.tex_coord.y, q.tex_coord.y, t)}};
}

// Keeps the part of a quad that lies in the mask, as a fan of quads.
void Painter::Cut(SDL_Texture* texture, const SDL_Vertex corners[4]) {
    // Each edge adds at most one corner to a convex shape, so a quad grows to eight at most.
    SDL_Vertex shape[12], next[12];
    int count = 4;
    std::copy(corners, corners + 4, shape);
    const float edges[4] = {clip.min.x, clip.max.x, clip.min.y, clip.max.y};
    for (int edge = 0; edge < 4 && count > 0; edge++) {
        auto inside = [&](const SDL_Vertex& v) {  // distance, positive within
            const float place = edge < 2 ? v.position.x : v.position.y;
            return edge % 2 == 0 ? place - edges[edge] : edges[edge] - place;
        };
        int kept = 0;
        for (int i = 0; i < count; i++) {
            const SDL_Vertex &p = shape[i], &q = shape[(i + 1) % count];
            // Corners inside stay, and where a side passes the edge a new one is put: distances 3
            // and -1 place it 3 / 4 of the way. The signs differ there, so the divisor is not 0.
            const float a = inside(p), b = inside(q);
            if (a >= 0) next[kept++] = p;
            if ((a >= 0) != (b >= 0)) next[kept++] = Between(p, q, a / (a - b));
        }
        std::copy(next, next + kept, shape);
        count = kept;
    }
    // Five corners make the quads 0 1 2 3 and 0 3 4 4, the second with an empty half. Fewer than
    // three draw nothing.
    for (int i = 1; i + 1 < count; i += 2) {
        SDL_Vertex* room = Room(texture);
        room[0] = shape[0];
        room[1] = shape[i];
        room[2] = shape[i + 1];
        room[3] = shape[std::min(i + 2, count - 1)];
    }
}

void Painter::Corners(SDL_Texture* texture, const Corner corners[4]) {
    SDL_Vertex quad[4];
    for (int i = 0; i < 4; i++) {
        const Vec2 place = toPixels.Apply(corners[i].place);
        quad[i] = {{place.x, place.y}, ToBytes(corners[i].color, alpha), {corners[i].uv.x, corners[i].uv.y}};
    }
    Emit(texture, quad);
}

// One mapped corner and the two sides as vectors give the other corners, since the matrix keeps
// parallels.
static void SetQuad(SDL_Vertex* quad, const Matrix& m, const Rect& box, const Rect& uv, SDL_Color color) {
    const Vec2 at = m.Apply(box.min), size = box.Size();
    const float wx = m.a * size.x, wy = m.b * size.x, hx = m.c * size.y, hy = m.d * size.y;
    quad[0] = {{at.x, at.y}, color, {uv.min.x, uv.min.y}};
    quad[1] = {{at.x + wx, at.y + wy}, color, {uv.max.x, uv.min.y}};
    quad[2] = {{at.x + wx + hx, at.y + wy + hy}, color, {uv.max.x, uv.max.y}};
    quad[3] = {{at.x + hx, at.y + hy}, color, {uv.min.x, uv.max.y}};
}

void Painter::Quad(Texture& texture, const Rect& box, const Rect& uv, Color color) {
    const SDL_Color bytes = ToBytes(color, alpha);
    // Use may have to upload, so what is fully transparent does not get that far.
    SDL_Texture* handle = bytes.a ? texture.Use() : nullptr;
    if (!handle) return;
    if (clip.min.x == -INFINITY) return SetQuad(Room(handle), toPixels, box, uv, bytes);
    SDL_Vertex quad[4];
    SetQuad(quad, toPixels, box, uv, bytes);
    Emit(handle, quad);
}

// All corners take the same white point, so a box can share a batch with glyphs from the first
// page.
void Painter::Fill(const Rect& box, Color color) {
    const Vec2 white = GlyphPages::White();
    Quad(GlyphPages::First(), box, {white, white}, color);
}

void Painter::Picture(const Sprite& sprite, const Rect& box, Color color) {
    if (!sprite.page) return;
    // The camera's scale decides, not the node's: for a sprite of 100 pixels a unit the finer one
    // is wanted above 110. Until Prepare agrees, this one serves.
    if (sprite.finer && camera.a > FINER_ABOVE * sprite.pixelsPerUnit && sprite.finer->page->Prepare())
        return Picture(*sprite.finer, box, color);
    const Vec2 scale{box.Size().x / sprite.size.x, box.Size().y / sprite.size.y};
    // Pixels covered by one square unit of the sprite, whatever its rotation. At 100 pixels a unit
    // the half page is taken below 54 by 54.
    const float shownArea = std::abs((toPixels.a * toPixels.d - toPixels.b * toPixels.c) * scale.x * scale.y);
    const float halvedBelow = HALVED_BELOW * sprite.pixelsPerUnit;
    Texture& page = sprite.halfPage && shownArea < halvedBelow * halvedBelow ? *sprite.halfPage : *sprite.page;
    const Rect shown{box.min + sprite.shown.min * scale, box.min + sprite.shown.max * scale};
    const Vec2 size = sprite.shown.Size();
    // Patches bring fixed colours without alpha, so they serve only when tint and fade together
    // leave the default colour.
    if (!sprite.patches.empty() && color.WithAlpha(color.a * alpha) == Color{}) Patches(page, sprite, shown);
    else if (sprite.hull.size() < 3 || shownArea * size.x * size.y < HULL_FROM) Quad(page, shown, sprite.uv, color);
    else Hull(page, sprite, shown, color);
}

void Painter::Patches(Texture& page, const Sprite& sprite, const Rect& shown) {
    SDL_Texture* handle = page.Use();
    if (!handle || shown.IsEmpty()) return;
    const Vec2 size = shown.Size(), uvSize = sprite.uv.Size();
    // The canvas, taken back into the node's space and then into shares of the picture, tells
    // which patches can be seen.
    const Rect own = toPixels.Inverse().ApplyRect(canvas);
    const Rect seen{(own.min - shown.min) * Vec2{1 / size.x, 1 / size.y},
                    (own.max - shown.min) * Vec2{1 / size.x, 1 / size.y}};
    for (const auto& [part, plain] : sprite.patches) {
        if (!part.Overlaps(seen)) continue;
        const SDL_Color bytes{uint8_t(plain >> 16), uint8_t(plain >> 8), uint8_t(plain), 255};  // white when pictured
        const auto corner = [&](Vec2 share) {  // each by itself, so that neighbours meet exactly
            const Vec2 place = toPixels.Apply(shown.min + size * share), uv = sprite.uv.min + uvSize * share;
            return SDL_Vertex{{place.x, place.y}, bytes, {uv.x, uv.y}};
        };
        const SDL_Vertex quad[4] = {corner(part.min), corner({part.max.x, part.min.y}), corner(part.max),
                                    corner({part.min.x, part.max.y})};
        // Plain patches need no texture; each change between the two kinds ends a batch.
        Emit(plain == Patch::PICTURED ? handle : nullptr, quad);
    }
}

// As a fan of quads.
void Painter::Hull(Texture& page, const Sprite& sprite, const Rect& shown, Color color) {
    const SDL_Color bytes = ToBytes(color, alpha);
    SDL_Texture* handle = bytes.a ? page.Use() : nullptr;
    if (!handle) return;
    const auto corner = [&](size_t i) {
        // The last quad may ask for one corner too many and then gets the last one twice.
        const Vec2 share = sprite.hull[std::min(i, sprite.hull.size() - 1)];
        const Vec2 place = toPixels.Apply(shown.min + shown.Size() * share),
                   uv = sprite.uv.min + sprite.uv.Size() * share;
        return SDL_Vertex{{place.x, place.y}, bytes, {uv.x, uv.y}};
    };
    for (size_t i = 1; i + 1 < sprite.hull.size(); i += 2) {
        const SDL_Vertex quad[4] = {corner(0), corner(i), corner(i + 1), corner(i + 2)};
        Emit(handle, quad);
    }
}

void Painter::Slices(const Sprite& sprite, const Rect& box, float borderScale, Color color) {
    if (!sprite.page) return;
    const Border& border = sprite.border;
    const Vec2 size = box.Size();
    // Edges shrink together when the box is too small for them.
    const float fitX = std::min(borderScale, size.x / std::max(border.left + border.right, 0.01f));
    // Borders of 40 together in a box of 30 shrink to 0.75. The floor of 0.01 prevents a division
    // by zero when there are none.
    const float fitY = std::min(borderScale, size.y / std::max(border.bottom + border.top, 0.01f));
    const float xs[4] = {box.min.x, box.min.x + border.left * fitX, box.max.x - border.right * fitX, box.max.x};
    const float ys[4] = {box.min.y, box.min.y + border.bottom * fitY, box.max.y - border.top * fitY, box.max.y};
    auto u = [&](float x) { return Lerp(sprite.uv.min.x, sprite.uv.max.x, x / sprite.size.x); };
    auto v = [&](float y) { return Lerp(sprite.uv.min.y, sprite.uv.max.y, y / sprite.size.y); };
    // The cuts in the texture do not follow the shrinking, so a border gets smaller and is not
    // cropped. They take uv to span the sprite's whole size.
    const float us[4] = {sprite.uv.min.x, u(border.left), u(sprite.size.x - border.right), sprite.uv.max.x};
    const float vs[4] = {sprite.uv.min.y, v(border.bottom), v(sprite.size.y - border.top), sprite.uv.max.y};
    for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++) {
            const Rect part{{xs[column], ys[row]}, {xs[column + 1], ys[row + 1]}};
            if (!part.IsEmpty())
                Quad(*sprite.page, part, {{us[column], vs[row]}, {us[column + 1], vs[row + 1]}}, color);
        }
}

// Moves only the origin to a whole pixel; scale and rotation stay. It belongs before SetWindow and
// any drawing, which use toPixels as it is at that moment.
void Painter::SnapToPixels() {
    toPixels.e = std::round(toPixels.e);
    toPixels.f = std::round(toPixels.f);
}

void Painter::SetWindow(const Rect& part) { clip = clip.Cut(toPixels.ApplyRect(part)); }

// Where a ray from a point inside a box leaves it; the angle runs clockwise from straight up.
static Vec2 Leave(const Rect& box, Vec2 from, float angle) {
    const Vec2 way{std::sin(angle), std::cos(angle)};
    const float x = way.x > 0 ? box.max.x - from.x : box.min.x - from.x;
    const float y = way.y > 0 ? box.max.y - from.y : box.min.y - from.y;
    // The side met first ends the ray. At 45 degrees from the middle of a square 2 wide both need
    // 1.41, which is the corner; a ray along a side never meets it.
    const float reach =
        std::min(std::abs(way.x) > 1e-6f ? x / way.x : INFINITY, std::abs(way.y) > 1e-6f ? y / way.y : INFINITY);
    return from + way * std::max(reach, 0.0f);
}

void Painter::Pie(const Sprite* sprite, const Rect& box, float amount, Color color) {
    if (sprite && !sprite->page) return;
    Texture& texture = sprite ? *sprite->page : GlyphPages::First();
    SDL_Texture* handle = texture.Use();
    if (!handle) return;
    // The centre is that of the whole box, so the pie turns about the same point even if only part
    // of the sprite is shown.
    const Vec2 white = GlyphPages::White(), centre = box.Centre();
    const Vec2 scale = sprite ? Vec2{box.Size().x / sprite->size.x, box.Size().y / sprite->size.y} : Vec2{1, 1};
    const Rect shown = sprite ? Rect{box.min + sprite->shown.min * scale, box.min + sprite->shown.max * scale} : box;
    const Rect uv = sprite ? sprite->uv : Rect{white, white};
    auto corner = [&](Vec2 place) {
        const Vec2 part{(place.x - shown.min.x) / shown.Size().x, (place.y - shown.min.y) / shown.Size().y};
        return Corner{place, {Lerp(uv.min.x, uv.max.x, part.x), Lerp(uv.min.y, uv.max.y, part.y)}, color};
    };

    constexpr float WHOLE = 6.2831853f;
    float turns[6] = {};
    int count = 1;
    // Clockwise from the upper right, so the turns rise. In a square they are 45, 135, 225 and 315
    // degrees; an amount of 0.5 leaves 0, 45, 135 and 180, which makes three pieces.
    for (Vec2 at : {shown.max, Vec2{shown.max.x, shown.min.y}, shown.min, Vec2{shown.min.x, shown.max.y}}) {
        // With x before y the angle runs clockwise from straight up; the left half comes out
        // negative and gets a whole turn added.
        const float turn = std::atan2(at.x - centre.x, at.y - centre.y);
        const float clockwise = turn < 0 ? turn + WHOLE : turn;
        if (clockwise < WHOLE * amount) turns[count++] = clockwise;
    }
    turns[count++] = WHOLE * amount;
    for (int i = 0; i + 1 < count; i++) {
        const Corner from = corner(Leave(shown, centre, turns[i])), to = corner(Leave(shown, centre, turns[i + 1]));
        // Between two turns the edge is straight, so a triangle is enough; its last corner doubled
        // makes it a quad.
        const Corner piece[4] = {corner(centre), from, to, to};
        Corners(handle, piece);
    }
}

}  // namespace Olvo
