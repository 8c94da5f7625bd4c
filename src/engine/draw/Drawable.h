#pragma once
// A component that can be seen or touched. Drawn by sorting layer, then order, then node order, within its
// nearest sorting group.

#include "base/Fields.h"
#include "engine/draw/DrawItem.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Painter;

class Drawable : public Component {
public:
    bool touchable = false;  // stops pointers, whatever its alpha
    Color color;             // tint and alpha; may be written at any time

    SortingLayer GetSortingLayer() const { return sortingLayer; }
    int GetSortingOrder() const { return sortingOrder; }
    void SetSortingOrder(int order) { SetSorting(sortingLayer, order); }
    void SetSorting(SortingLayer layer, int order);

    virtual Rect Bounds() const;  // around the node's own point; its rectangle unless overridden
    virtual void Draw(Painter& painter) = 0;
    virtual bool IsHit(Vec2 local) const { return Bounds().Contains(local); }

    // Who overrides these calls them too.
    void OnEnable() override;
    void OnDisable() override;
    void NodeChanged(Change change) override;

protected:
    Drawable() = default;
    void Changed();  // its bounds may be others now

private:
    friend class DrawList;
    friend class DrawScope;
    DrawItem item;
    DrawScope* scope = nullptr;  // the masks, fades and groups above it
    int movedSlot = -1;          // among those whose bounds are to be measured again
    SortingLayer sortingLayer = SortingLayer::Default;
    int sortingOrder = 0;

    FIELDS(Drawable, touchable, color, sortingLayer, sortingOrder)
};

ENUM_NAMES(SortingLayer, Default, GroundLayer, DecoLayer, MoveLayer)

}  // namespace Olvo
