/*
 * Keeps one draw item for its node in the list of the nearest sorting group while the component is
 * enabled. OnEnable finds the scope, counts itself as one of its users and inserts the item;
 * OnDisable takes this back. In between, SetSorting and NodeChanged keep the item's place right,
 * and Changed reports bounds to DrawList.
 */
#include "engine/draw/Drawable.h"

#include "engine/draw/DrawList.h"
#include "engine/draw/DrawScope.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Drawable, Component);

Rect Drawable::Bounds() const { return GetNode().LocalRect(); }

void Drawable::SetSorting(SortingLayer layer, int order) {
    if (layer == sortingLayer && order == sortingOrder) return;
    sortingLayer = layer;
    sortingOrder = order;
    item.layer = layer;
    item.order = order;
    DrawScope::Resort(item);
}

void Drawable::OnEnable() {
    Watch();
    item.node = &GetNode();
    item.drawable = this;
    item.layer = sortingLayer;
    item.order = sortingOrder;
    scope = DrawScope::Of(GetNode());
    scope->users++;
    scope->List()->Insert(item, 1u << GetNode().Layer());
    Changed();
}

void Drawable::OnDisable() {
    DrawList::Forget(*this);
    DrawScope::Remove(item);
    if (scope) scope->users--;
    scope = nullptr;
}

void Drawable::NodeChanged(Change change) {
    if (!scope) return;
    Changed();
    if (change != ORDER) return;
    DrawScope* newScope = DrawScope::Of(GetNode());
    newScope->users++;
    scope->users--;
    scope = newScope;
    // A move within one list only needs the order settled anew; otherwise the item changes lists.
    if (item.home == newScope->List()) {
        DrawScope::Resort(item);
        return;
    }
    DrawScope::Remove(item);
    newScope->List()->Insert(item, 1u << GetNode().Layer());
}

void Drawable::Changed() {
    if (scope) DrawList::NoteMoved(*this);
}

}  // namespace Olvo
