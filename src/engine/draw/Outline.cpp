/*
 * Answers which polygons hold a point or touch another polygon. Enabled outlines stand in one
 * shared list with their world bounds and layers; a change marks an outline stale and queues it
 * once in a second list. A question first measures the queued ones, then sorts out by layer and
 * bounds before it looks at edges. World points are worked out only when asked for after a change.
 */
#include "engine/draw/Outline.h"

#include "engine/assets/Sprite.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Outline, Component);

// Side by side, so that a question about thousands of outlines touches little memory.
struct LiveOutline {
    Rect bounds;
    uint32_t layers;
    Outline* outline;
};

static std::vector<LiveOutline>& Live() {
    static auto* live = new std::vector<LiveOutline>();
    return *live;
}

static std::vector<Outline*>& Changed() {
    static auto* changed = new std::vector<Outline*>();
    return *changed;
}

void Outline::OnEnable() {
    Watch();
    slot = int(Live().size());
    Live().push_back({{}, 0, this});
    // Renew queues only what has a slot, so it comes after the slot is set.
    Renew();
}

void Outline::OnDisable() {
    // The last one moves into the gap: of five, disabling slot 1 brings slot 4 there. If this is
    // the last itself, the -1 below still wins.
    Live().back().outline->slot = slot;
    Live()[size_t(slot)] = Live().back();
    Live().pop_back();
    slot = -1;
    // Blanked, not erased, or the places noted by the others would be wrong.
    if (changedSlot >= 0) Changed()[size_t(changedSlot)] = nullptr;
    changedSlot = -1;
}

void Outline::Renew() {
    stale = true;
    if (slot < 0 || changedSlot >= 0) return;
    changedSlot = int(Changed().size());
    Changed().push_back(this);
}

// The live outlines with their bounds as they are now.
static const std::vector<LiveOutline>& Current() {
    std::vector<Outline*>& changed = Changed();
    for (size_t i = 0; i < changed.size(); i++)  // settling a layout may add some
        if (changed[i]) changed[i]->Measure();
    changed.clear();
    return Live();
}

void Outline::Measure() {
    // Cleared first, so that a change made while measuring can queue it again.
    changedSlot = -1;
    Live()[size_t(slot)] = {Bounds(), 1u << GetNode().Layer(), this};
}

void Outline::NodeChanged(Change change) {
    if (change != ORDER) Renew();
}

void Outline::SetPoints(std::vector<Vec2> newPoints) {
    points = std::move(newPoints);
    sprite = nullptr;
    Renew();
}

void Outline::SetSprite(const Sprite* newSprite) {
    // Without a sprite the points set before count again.
    sprite = newSprite;
    Renew();
}

void Outline::SetMirrored(bool mirror) {
    mirrored = mirror;
    Renew();
}

const std::vector<Vec2>& Outline::WorldPoints() const {
    if (!stale) return worldPoints;
    const Matrix& place = GetNode().World();
    worldPoints.clear();
    // Inside out, so that the first point sets both corners.
    worldBounds = {{INFINITY, INFINITY}, {-INFINITY, -INFINITY}};
    for (Vec2 point : sprite ? sprite->outline : points) {
        worldPoints.push_back(place.Apply({mirrored ? -point.x : point.x, point.y}));
        worldBounds = worldBounds.With(worldPoints.back());
    }
    stale = false;
    return worldPoints;
}

Rect Outline::Bounds() const {
    WorldPoints();
    return worldBounds;
}

// Counts the edges to the right of the point; an odd number means inside. In a square from 0 to 10
// the point 5, 5 has only the edge at 10 there. A counted edge has its ends at different heights,
// so the division is never by zero.
static bool IsInside(const std::vector<Vec2>& shape, Vec2 p) {
    bool inside = false;
    for (size_t i = 0, k = shape.size() - 1; i < shape.size(); k = i++) {
        const Vec2 a = shape[i], b = shape[k];
        if ((a.y > p.y) != (b.y > p.y) && p.x < (b.x - a.x) * (p.y - a.y) / (b.y - a.y) + a.x) inside = !inside;
    }
    return inside;
}

bool Outline::Contains(Vec2 world) const {
    const std::vector<Vec2>& shape = WorldPoints();
    return worldBounds.Contains(world) && IsInside(shape, world);
}

static float Side(Vec2 a, Vec2 b, Vec2 p) { return (b.x - a.x) * (p.y - a.y) - (b.y - a.y) * (p.x - a.x); }

static bool Crosses(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
    // Each line must have its ends on opposite sides of the other; a mere touch gives 0 and does
    // not count.
    return Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0;
}

static Vec2 Middle(const std::vector<Vec2>& shape) {
    Vec2 sum;
    for (Vec2 p : shape) sum += p;
    return sum / float(shape.size());
}

// The middles tell of shapes whose edges lie upon each other.
bool Outline::Touches(const Outline& other) const {
    const std::vector<Vec2>&p = WorldPoints(), &q = other.WorldPoints();
    if (p.size() < 3 || q.size() < 3 || !worldBounds.Overlaps(other.worldBounds)) return false;
    // If no edges cross, one shape lies wholly inside the other or wholly outside, so a single
    // corner tells.
    if (IsInside(p, q[0]) || IsInside(q, p[0]) || IsInside(p, Middle(q)) || IsInside(q, Middle(p))) return true;
    for (size_t i = 0, k = p.size() - 1; i < p.size(); k = i++)
        for (size_t m = 0, n = q.size() - 1; m < q.size(); n = m++)
            if (Crosses(p[k], p[i], q[n], q[m])) return true;
    return false;
}

void Outline::At(Vec2 world, uint32_t layerMask, std::vector<Outline*>& into) {
    for (const LiveOutline& live : Current())
        if ((live.layers & layerMask) && live.bounds.Contains(world) && live.outline->Contains(world))
            into.push_back(live.outline);
}

void Outline::Touching(const Outline& of, uint32_t layerMask, std::vector<Outline*>& into) {
    // Worked out from the outline itself, which need not be enabled.
    const Rect bounds = of.Bounds();
    for (const LiveOutline& live : Current())
        if ((live.layers & layerMask) && live.bounds.Overlaps(bounds) && live.outline != &of &&
            live.outline->Touches(of))
            into.push_back(live.outline);
}

}  // namespace Olvo
