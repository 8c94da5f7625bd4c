#pragma once
// What works on a whole branch: a sorting group makes it one item of the draw order, a mask cuts it to the rectangle
// of its node, a group alpha fades it. Each can be switched on and off with SetEnabled.

#include "engine/draw/Drawable.h"

namespace Olvo {

class BranchEffect : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    void NodeChanged(Change change) override;

protected:
    friend class DrawList;
    DrawScope* scope = nullptr;
};

class SortingGroup : public BranchEffect {
public:
    SortingLayer GetSortingLayer() const { return sortingLayer; }
    int GetSortingOrder() const { return sortingOrder; }
    void SetSortingLayer(SortingLayer layer) { SetSorting(layer, sortingOrder); }
    void SetSortingOrder(int order) { SetSorting(sortingLayer, order); }
    void SetSorting(SortingLayer layer, int order);

private:
    SortingLayer sortingLayer = SortingLayer::Default;
    int sortingOrder = 0;
    FIELDS(SortingGroup, sortingLayer, sortingOrder)
};

class RectMask : public BranchEffect {};

class GroupAlpha : public BranchEffect {
public:
    float alpha = 1;        // multiplied down the tree; may be written at any time
    bool touchable = true;  // off: no pointer is stopped by anything in the branch

private:
    FIELDS(GroupAlpha, alpha, touchable)
};

}  // namespace Olvo
