#include "engine/draw/SortingGroup.h"

#include "engine/draw/DrawScope.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(BranchEffect, Component);
COMPONENT(SortingGroup, BranchEffect);
COMPONENT(RectMask, BranchEffect);
COMPONENT(GroupAlpha, BranchEffect);

void BranchEffect::OnEnable() {
    Watch();
    scope = DrawScope::Enter(*this);
}

void BranchEffect::OnDisable() {
    DrawScope* left = std::exchange(scope, nullptr);
    if (left) left->Leave(*this);
}

void BranchEffect::NodeChanged(Change change) {
    if (scope && change == ORDER) scope->Reattach();
}

void SortingGroup::SetSorting(SortingLayer layer, int order) {
    if (layer == sortingLayer && order == sortingOrder) return;
    sortingLayer = layer;
    sortingOrder = order;
    if (scope) scope->GroupSortingChanged();
}

}  // namespace Olvo
