#pragma once
// A branch with a sorting group, a mask or a fade of its own; the root scope stands for the whole world.
// A scope with a sorting group keeps the items of its branch in drawing order.

#include <vector>

#include "engine/draw/DrawItem.h"

namespace Olvo {

class BranchEffect;
class GroupAlpha;
class Painter;
class RectMask;
class SortingGroup;

class DrawScope {
public:
    struct Slot {
        Rect bounds;      // world
        DrawItem* item;   // none: a hole until the next repair
        uint32_t layers;  // a bit for each render layer in it
    };

    static DrawScope& Root();
    static DrawScope* Of(const Node& node);         // the nearest one upward, the node's own included
    static DrawScope* Enter(BranchEffect& effect);  // switches an effect on
    void Leave(BranchEffect& effect);
    void Reattach();  // the branch was moved in the tree
    void GroupSortingChanged();

    DrawScope* List() { return IsList() ? this : parent->List(); }
    bool IsList() const { return group || !parent; }
    void Insert(DrawItem& item, uint32_t layers);
    static void Remove(DrawItem& item);
    static void Resort(DrawItem& item);  // its layer, order or node order changed
    void SetBounds(const DrawItem& item, const Rect& bounds, uint32_t layers);

    static void RepairAll();  // afterwards every list is in order and every bound right
    const std::vector<Slot>& Slots() const { return slots; }

    // What masks and fades above leave of a drawable in the view that is being drawn or touched.
    struct Effect {
        Rect clip;  // pixels
        float alpha;
        bool touchable;
    };
    static uint32_t NewView() { return ++lastView; }
    const Effect& EffectFor(const Matrix& toPixels, uint32_t view);

private:
    static DrawScope* OwnOf(const Node& node);
    void Attach();
    void Detach();
    void Repair();
    void PlaceWaiting(size_t hole, size_t free);
    void NoteHole(int32_t index);
    void NoteRepair();
    void NoteBounds();
    int Depth() const;

    Node* node = nullptr;
    DrawScope* parent = nullptr;
    SortingGroup* group = nullptr;
    RectMask* mask = nullptr;
    GroupAlpha* fade = nullptr;
    int users = 0;  // drawables and scopes that refer to it

    DrawItem item;  // of the group in the list above
    std::vector<Slot> slots, waiting;
    int32_t firstHole = INT32_MAX, lastHole = -1;
    bool needsRepair = false, needsBounds = false;

    static inline uint32_t lastView = 0;
    uint32_t effectView = 0;
    Effect effect;

    friend class Drawable;
};

}  // namespace Olvo
