/*
 * Keeps the bounds of moved drawables current, draws what the cameras see and finds what lies
 * under a point. NoteMoved collects drawables; Settle writes their world bounds into their lists
 * and has DrawScope repair these. Draw, Photograph and HitsAt settle before they walk the slots,
 * and Update before it asks the watches. The walks go down through nested groups, drawing from
 * back to front and hitting from front to back.
 */
#include "engine/draw/DrawList.h"

#include <utility>

#include "engine/draw/Camera.h"
#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Painter.h"
#include "engine/draw/SortingGroup.h"
#include "engine/draw/Surface.h"
#include "engine/draw/Texture.h"
#include "engine/draw/VisibilityWatch.h"
#include "engine/scene/LayoutQueue.h"

namespace Olvo {

static std::vector<Drawable*>& Moved() {
    static auto* moved = new std::vector<Drawable*>();
    return *moved;
}

static std::vector<VisibilityWatch*>& Watches() {
    static auto* watches = new std::vector<VisibilityWatch*>();
    return *watches;
}

// movedSlot is the place in the moved list, or -1 outside it, so a drawable is noted once however
// often it moves.
void DrawList::NoteMoved(Drawable& drawable) {
    if (drawable.movedSlot >= 0) return;
    drawable.movedSlot = int(Moved().size());
    Moved().push_back(&drawable);
}

void DrawList::Forget(Drawable& drawable) {
    // Emptied, not erased, so the slots held by the others stay right.
    if (drawable.movedSlot >= 0) Moved()[drawable.movedSlot] = nullptr;
    drawable.movedSlot = -1;
}

void DrawList::Settle() {
    // Layouts come first, so that what they move is noted before the loop. RepairAll comes last,
    // as it joins the boxes of groups from the bounds set here.
    LayoutQueue::Settle();
    std::vector<Drawable*>& moved = Moved();
    for (size_t i = 0; i < moved.size(); i++) {
        Drawable* drawable = moved[i];
        if (!drawable) continue;
        // Reset before the bounds are asked for, so a drawable noted again meanwhile goes to the
        // end of the list and is reached by this same loop.
        drawable->movedSlot = -1;
        const Node& node = drawable->GetNode();
        const Rect bounds = node.World().ApplyRect(drawable->Bounds());
        drawable->item.home->SetBounds(drawable->item, bounds, 1u << node.Layer());
    }
    moved.clear();
    DrawScope::RepairAll();
}

// --- Who is in view ------------------------------------------------------------------------

void DrawList::Watch(VisibilityWatch& watch, bool on) {
    if (on) Watches().push_back(&watch);
    else std::erase(Watches(), &watch);
}

static bool IsInView(const VisibilityWatch& watch) {
    const Node& node = watch.GetNode();
    const Rect own = watch.extent == Vec2{} ? node.LocalRect() : Rect::Around({}, watch.extent);
    const Rect bounds = node.World().ApplyRect(own);
    for (const Camera* camera : Camera::All())
        if ((camera->layerMask >> node.Layer() & 1) && camera->View().Overlaps(bounds)) return true;
    return false;
}

void DrawList::Update() {
    Settle();
    std::vector<VisibilityWatch*>& watches = Watches();
    for (size_t i = 0; i < watches.size(); i++) {  // a handler may switch watches on and off
        VisibilityWatch* watch = watches[i];
        const bool visible = IsInView(*watch);
        if (visible == watch->visible) continue;
        // Stored before the handler runs, which may switch this watch off; the watch isn't touched
        // after Raise.
        watch->visible = visible;
        watch->OnChanged.Raise(visible);
    }
}

// --- Drawing -------------------------------------------------------------------------------

// Without branches: thousands of slots are asked in each frame, and which are seen is hard to foretell.
static inline bool IsSeen(const DrawScope::Slot& slot, const Rect& view, uint32_t layers) {
    const Rect& box = slot.bounds;
    // Boxes that only share an edge don't overlap. A group without contents has a box from plus to
    // minus infinity and fails here too.
    return (box.min.x < view.max.x) & (view.min.x < box.max.x) & (box.min.y < view.max.y) & (view.min.y < box.max.y) &
           ((slot.layers & layers) != 0);
}

void DrawList::DrawScopeItems(DrawScope& list, const Rect& view, uint32_t layers, Painter& painter) {
    for (const DrawScope::Slot& slot : list.Slots()) {
        if (!IsSeen(slot, view, layers)) continue;
        // A group out of view has been skipped above with all it holds, since its slot carries the
        // joined box and layers.
        if (slot.item->group) {
            DrawScopeItems(*slot.item->group, view, layers, painter);
            continue;
        }
        Drawable& drawable = *slot.item->drawable;
        if (painter.Enter(slot.item->node->World(), *drawable.scope)) drawable.Draw(painter);
    }
}

void DrawList::Draw(Painter& painter) {
    Settle();
    for (const Camera* camera : Camera::All()) {
        if (!painter.Begin(*camera)) continue;
        DrawScopeItems(DrawScope::Root(), camera->View(), camera->layerMask, painter);
        painter.End();
    }
}

std::shared_ptr<Texture> DrawList::Photograph(const SortingGroup& branch, Camera& camera) {
    if (!Surface::HasRenderer() || !branch.scope) return nullptr;
    Settle();
    const Vec2 size = camera.TargetSize();
    const auto photo = RenderTexture::Create(int(size.x), int(size.y));
    // The camera is lent the photo as its target and must get its own target and clears back, also
    // when Begin fails. With clears off, its colour isn't filled in behind the branch.
    const auto target = std::exchange(camera.target, photo);
    const bool clears = std::exchange(camera.clears, false);
    Painter painter;
    const bool isTaken = painter.Begin(camera);
    if (isTaken) {
        DrawScopeItems(*branch.scope, camera.View(), camera.layerMask, painter);
        painter.End();
    }
    camera.target = target;
    camera.clears = clears;
    return isTaken ? photo : nullptr;
}

// --- Touches -------------------------------------------------------------------------------

struct DrawList::HitQuery {
    const Camera& camera;
    Matrix toPixels;
    Vec2 world, pixel;
    uint32_t view;
    std::vector<Drawable*>& into;
};

void DrawList::HitItems(DrawScope& list, const HitQuery& query) {
    const std::vector<DrawScope::Slot>& slots = list.Slots();
    for (size_t i = slots.size(); i-- > 0;) {
        const DrawScope::Slot& slot = slots[i];
        if (!(slot.layers & query.camera.layerMask) || !slot.bounds.Contains(query.world)) continue;
        if (slot.item->group) {
            HitItems(*slot.item->group, query);
            continue;
        }
        Drawable& drawable = *slot.item->drawable;
        if (!drawable.touchable || !drawable.IsHit(slot.item->node->ToLocal(query.world))) continue;
        // Asked last, after the cheaper tests. The clip is in pixels with y down, like
        // query.pixel.
        const DrawScope::Effect& effect = drawable.scope->EffectFor(query.toPixels, query.view);
        if (effect.touchable && effect.clip.Contains(query.pixel)) query.into.push_back(&drawable);
    }
}

void DrawList::HitsAt(const Camera& camera, Vec2 pixel, std::vector<Drawable*>& into) {
    Settle();
    const Matrix toPixels = camera.ToPixels();
    // The new view number keeps scopes from answering with effects worked out for another camera.
    // The point has y down already, so it isn't flipped as in Camera::ToWorld.
    HitItems(DrawScope::Root(), {camera, toPixels, toPixels.Inverse().Apply(pixel), pixel, DrawScope::NewView(), into});
}

}  // namespace Olvo
