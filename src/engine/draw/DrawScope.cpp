/*
 * Keeps the sorted draw lists, one for the root and one for each sorting group, and the clip,
 * alpha and touch effects of branches. Items that come wait aside and items that go leave holes,
 * until RepairAll closes the holes, sorts in what waits and measures the groups; only then may
 * slots be walked. Enter and Leave give a node one scope for all its effects and make the branch
 * below look for its scope again. EffectFor gathers the effects along the parents.
 */
#include "engine/draw/DrawScope.h"

#include <algorithm>
#include <unordered_map>

#include "engine/draw/SortingGroup.h"
#include "engine/scene/Scene.h"

namespace Olvo {

struct ScopeTables {
    std::unordered_map<const Node*, DrawScope*> ofNode;
    std::vector<DrawScope*> toRepair, toMeasure;
    std::vector<DrawScope*> ended;  // without effects; freed when nobody refers to them
    std::vector<DrawScope::Slot> merged;
    std::vector<size_t> places;
};

static ScopeTables& Tables() {
    static auto* tables = new ScopeTables();
    return *tables;
}

DrawScope& DrawScope::Root() {
    static auto* root = new DrawScope();
    return *root;
}

// --- Node order ----------------------------------------------------------------------------

static int DepthOf(const Node* node) {
    int depth = 0;
    for (; node->Parent(); node = node->Parent()) depth++;
    return depth;
}

static bool RootBefore(const Node* a, const Node* b) {
    const Scene *sceneA = a->GetScene(), *sceneB = b->GetScene();
    if (sceneA != sceneB) return sceneB == &Scene::Kept();
    return a->SiblingIndex() < b->SiblingIndex();
}

// Tree order: a node comes before its descendants, and whole branches follow the order of
// siblings. Both nodes are raised to the same depth; if they meet there, one is the ancestor and
// the shallower goes first. Otherwise both climb until their parents match.
static bool NodeBefore(const Node* a, const Node* b) {
    if (a->Parent() && a->Parent() == b->Parent()) return a->SiblingIndex() < b->SiblingIndex();
    const int depthA = DepthOf(a), depthB = DepthOf(b);
    for (int i = depthA; i > depthB; i--) a = a->Parent();
    for (int i = depthB; i > depthA; i--) b = b->Parent();
    if (a == b) return depthA < depthB;
    while (a->Parent() != b->Parent()) {
        a = a->Parent();
        b = b->Parent();
    }
    return a->Parent() ? a->SiblingIndex() < b->SiblingIndex() : RootBefore(a, b);
}

// Of two components of one node the group comes first, then the earlier one.
static bool ComponentBefore(const DrawItem& a, const DrawItem& b) {
    if (a.group || b.group) return a.group && !b.group;
    for (const Component* component : a.node->Components()) {
        if (component == b.drawable) return false;
        if (component == a.drawable) return true;
    }
    return false;
}

static bool Before(const DrawScope::Slot& a, const DrawScope::Slot& b) {
    const DrawItem &p = *a.item, &q = *b.item;
    if (p.layer != q.layer) return p.layer < q.layer;
    if (p.order != q.order) return p.order < q.order;
    return p.node == q.node ? ComponentBefore(p, q) : NodeBefore(p.node, q.node);
}

// --- The list ------------------------------------------------------------------------------

void DrawScope::NoteRepair() {
    if (needsRepair) return;
    needsRepair = true;
    Tables().toRepair.push_back(this);
}

void DrawScope::NoteBounds() {
    // Stops at a scope already noted, because the ones around it were noted along with it. The
    // root has no home and is never measured.
    for (DrawScope* at = this; at && !at->needsBounds && at->item.home; at = at->item.home) {
        at->needsBounds = true;
        Tables().toMeasure.push_back(at);
    }
}

void DrawScope::NoteHole(int32_t index) {
    firstHole = std::min(firstHole, index);
    lastHole = std::max(lastHole, index);
    NoteRepair();
    NoteBounds();
}

void DrawScope::Insert(DrawItem& added, uint32_t layers) {
    added.home = this;
    added.waiting = true;
    // Until the next repair the index counts within waiting, so whoever uses it must look at the
    // flag first.
    added.index = int32_t(waiting.size());
    waiting.push_back({Rect(), &added, layers});
    NoteRepair();
    NoteBounds();
}

void DrawScope::Remove(DrawItem& gone) {
    DrawScope* home = gone.home;
    // An item without a home is left alone, so Leave can remove a group and then call Detach,
    // which removes it again.
    if (!home) return;
    if (gone.waiting) {
        home->waiting[gone.index].item = nullptr;
    } else {
        home->slots[gone.index].item = nullptr;
        home->NoteHole(gone.index);
    }
    gone.home = nullptr;
    gone.waiting = false;
    gone.index = -1;
}

void DrawScope::Resort(DrawItem& moved) {
    if (!moved.home || moved.waiting) return;
    DrawScope& home = *moved.home;
    // Copied before the item is cleared, so bounds and layers wait along with it. An item that
    // waits already needs nothing, as sorting reads its current layer and order.
    const Slot slot = home.slots[moved.index];
    home.slots[moved.index].item = nullptr;
    home.NoteHole(moved.index);
    moved.waiting = true;
    moved.index = int32_t(home.waiting.size());
    home.waiting.push_back(slot);
}

void DrawScope::SetBounds(const DrawItem& of, const Rect& bounds, uint32_t layers) {
    Slot& slot = of.waiting ? waiting[of.index] : slots[of.index];
    slot.bounds = bounds;
    slot.layers = layers;
    NoteBounds();
}

// Closes the holes, then puts what waits into its place. Only the part of the list between the first and the last
// place that changed is touched as long as nothing came or went.
void DrawScope::Repair() {
    needsRepair = false;
    size_t hole = slots.size(), free = 0;
    if (lastHole >= 0) {
        // With items gone at 3 and 7 of 10 slots, 4 to 6 move to 3 to 5, hole ends at 6 and free
        // is 2: slots 6 and 7.
        hole = size_t(firstHole);
        for (size_t i = hole; i <= size_t(lastHole); i++) {
            if (!slots[i].item) continue;
            slots[hole] = slots[i];
            slots[hole].item->index = int32_t(hole);
            hole++;
        }
        free = size_t(lastHole) + 1 - hole;
    }
    firstHole = INT32_MAX;
    lastHole = -1;

    std::erase_if(waiting, [](const Slot& slot) { return !slot.item; });
    std::sort(waiting.begin(), waiting.end(), Before);
    PlaceWaiting(hole, free);
    waiting.clear();
}

// `free` unused slots begin at `hole`; "logical" positions leave them out.
void DrawScope::PlaceWaiting(size_t hole, size_t free) {
    const size_t count = slots.size() - free, added = waiting.size();
    // With 10 slots, hole 6 and free 2, count is 8, logical 5 is slot 5 and logical 6 is slot 8.
    auto at = [&](size_t logical) -> Slot& { return slots[logical < hole ? logical : logical + free]; };

    std::vector<size_t>& places = Tables().places;
    places.clear();
    // waiting is sorted, so each search starts at the place found before. A place is the number of
    // old slots that stay in front.
    for (size_t low = 0; const Slot& slot : waiting) {
        size_t high = count;
        while (low < high) {
            const size_t middle = (low + high) / 2;
            if (Before(slot, at(middle))) high = middle;
            else low = middle + 1;
        }
        places.push_back(low);
    }

    // The stretch to rewrite covers the gap and all new places. With hole 6, one item for place 2
    // gives from 2 and to 6; merged gets it and the four slots behind it. It is built aside
    // because the slots it reads are overwritten later.
    const size_t from = added ? std::min(places.front(), hole) : hole;
    const size_t to = added ? std::max(places.back(), hole) : hole;
    std::vector<Slot>& merged = Tables().merged;
    merged.clear();
    for (size_t i = from, next = 0; i < to || next < added;) {
        if (next < added && places[next] == i) merged.push_back(waiting[next++]);
        else merged.push_back(at(i++));
    }

    // When as many came as went, the tail stays where it is. With count 8, free 2, one added and
    // to 6, it moves from slots 8 and 9 to 7 and 8, and the list shrinks to 9.
    if (added != free) {
        const size_t tail = count - to;
        if (added > free) {
            slots.resize(count + added);
            std::copy_backward(slots.begin() + to + free, slots.begin() + to + free + tail, slots.end());
        } else {
            std::copy(slots.begin() + to + free, slots.end(), slots.begin() + to + added);
            slots.resize(count + added);
        }
        for (size_t i = to + added; i < slots.size(); i++) slots[i].item->index = int32_t(i);
    }
    for (size_t i = 0; i < merged.size(); i++) {
        slots[from + i] = merged[i];
        merged[i].item->index = int32_t(from + i);
        merged[i].item->waiting = false;
    }
}

int DrawScope::Depth() const {
    int depth = 0;
    for (const DrawScope* at = item.home; at; at = at->item.home) depth++;
    return depth;
}

void DrawScope::RepairAll() {
    ScopeTables& tables = Tables();
    for (size_t i = 0; i < tables.toRepair.size(); i++) tables.toRepair[i]->Repair();
    tables.toRepair.clear();

    std::vector<DrawScope*>& stale = tables.toMeasure;
    // Innermost groups first, so their boxes stand in the outer list before that is measured.
    if (stale.size() > 1)
        std::sort(stale.begin(), stale.end(), [](auto* a, auto* b) { return a->Depth() > b->Depth(); });
    for (DrawScope* scope : stale) {
        scope->needsBounds = false;
        if (!scope->item.home) continue;
        // Starts inside out, so the first join yields just that box; a group that holds none keeps
        // it and overlaps no view.
        Rect all{{INFINITY, INFINITY}, {-INFINITY, -INFINITY}};
        uint32_t layers = 0;
        for (const Slot& slot : scope->slots) {
            if (!slot.bounds.IsEmpty()) all = all.Joined(slot.bounds);
            layers |= slot.layers;
        }
        Slot& own = scope->item.home->slots[scope->item.index];
        own.bounds = all;
        own.layers = layers;
    }
    stale.clear();

    // Last, when the lists of noted scopes are empty and can't point to one that is freed.
    std::erase_if(tables.ended, [](DrawScope* scope) {
        if (scope->users > 0) return false;
        delete scope;
        return true;
    });
}

// --- Scopes --------------------------------------------------------------------------------

DrawScope* DrawScope::OwnOf(const Node& node) {
    auto found = Tables().ofNode.find(&node);
    return found == Tables().ofNode.end() ? nullptr : found->second;
}

DrawScope* DrawScope::Of(const Node& node) {
    for (const Node* at = &node; at; at = at->Parent())
        if (DrawScope* own = OwnOf(*at)) return own;
    return &Root();
}

static void RescopeBranch(Node& node) {
    for (Component* component : node.Components()) {
        if (!component->IsLive()) continue;
        if (auto* drawable = dynamic_cast<Drawable*>(component)) drawable->NodeChanged(Component::ORDER);
        else if (auto* effect = dynamic_cast<BranchEffect*>(component)) effect->NodeChanged(Component::ORDER);
    }
    for (Node* child : node.Children())
        if (child->IsActive()) RescopeBranch(*child);
}

void DrawScope::Attach() {
    parent = node->Parent() ? Of(*node->Parent()) : &Root();
    parent->users++;
    // A scope with only a mask or a fade stands in no list itself.
    if (!group) return;
    item.node = node;
    item.group = this;
    item.layer = group->GetSortingLayer();
    item.order = group->GetSortingOrder();
    parent->List()->Insert(item, 0);
    // After Insert, as NoteBounds passes over a scope without a home. The slot starts without box
    // and layers, and measuring fills in both.
    NoteBounds();
}

void DrawScope::Detach() {
    Remove(item);
    parent->users--;
}

void DrawScope::Reattach() {
    Detach();
    Attach();
}

void DrawScope::GroupSortingChanged() {
    item.layer = group->GetSortingLayer();
    item.order = group->GetSortingOrder();
    Resort(item);
}

DrawScope* DrawScope::Enter(BranchEffect& effect) {
    Node& node = effect.GetNode();
    DrawScope*& scope = Tables().ofNode[&node];
    const bool isNew = !scope;
    if (isNew) {
        scope = new DrawScope();
        scope->node = &node;
    } else {
        // The scope already counts as a user of its parent and may stand in a list; Attach below
        // does both anew.
        scope->Detach();
    }
    // What is neither group nor mask is taken for a GroupAlpha unchecked, so a further kind of
    // effect needs its own case here and in Leave.
    if (auto* asGroup = dynamic_cast<SortingGroup*>(&effect)) scope->group = asGroup;
    else if (auto* asMask = dynamic_cast<RectMask*>(&effect)) scope->mask = asMask;
    else scope->fade = static_cast<GroupAlpha*>(&effect);
    scope->Attach();
    DrawScope* own = scope;  // the table may grow below
    // A mask or fade that joins an existing scope changes neither the scope nor the list of what
    // is below; a new scope or a group does.
    if (isNew || own->group == &effect) RescopeBranch(node);
    return own;
}

void DrawScope::Leave(BranchEffect& effect) {
    if (group == &effect) {
        Remove(item);
        group = nullptr;
    } else if (mask == &effect) {
        mask = nullptr;
    } else {
        fade = nullptr;
    }
    if (!group && !mask && !fade) {
        // Out of the table first, so the search started below no longer finds this scope. Others
        // may still refer to it, hence RepairAll frees it later.
        Tables().ofNode.erase(node);
        Detach();
        Tables().ended.push_back(this);
    }
    // With the whole branch on its way out each part leaves by itself.
    if (node->IsActive() && !node->IsDestroyed()) RescopeBranch(*node);
}

const DrawScope::Effect& DrawScope::EffectFor(const Matrix& toPixels, uint32_t view) {
    // Worked out once for each view number, so toPixels must be the same in all calls with one
    // number.
    if (effectView == view) return effect;
    effectView = view;
    if (!parent) {
        effect = {{{-INFINITY, -INFINITY}, {INFINITY, INFINITY}}, 1, true};
        return effect;
    }
    // Builds on the effect of the parent: alpha 0.5 inside 0.5 gives 0.25, and touches switched
    // off outside stay off.
    effect = parent->EffectFor(toPixels, view);
    if (mask) effect.clip = effect.clip.Cut((toPixels * node->World()).ApplyRect(node->LocalRect()));
    if (fade) {
        effect.alpha *= fade->alpha;
        effect.touchable = effect.touchable && fade->touchable;
    }
    return effect;
}

}  // namespace Olvo
