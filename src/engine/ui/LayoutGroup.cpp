/*
 * Lays out the children of a node in two steps shared by all groups. Collect lists those that take
 * part with their scaled sizes, and Place, which each kind of group has for itself, gives them
 * corners within a block and returns its size. Arrange then fits the node if asked and lets Put
 * turn corners into anchors and offsets; PreferredSize stops after Place and moves nothing.
 */
#include "engine/ui/LayoutGroup.h"

#include <algorithm>

#include "engine/scene/ComponentClass.h"
#include "engine/ui/LayoutElement.h"

namespace Olvo {

COMPONENT(LayoutElement, Component);
COMPONENT(LayoutGroup, Arranger);
COMPONENT(HorizontalGroup, LayoutGroup);
COMPONENT(VerticalGroup, LayoutGroup);
COMPONENT(Grid, LayoutGroup);

bool ReadField(std::string_view text, Padding& value) {
    float sides[4];
    int count = 0;
    for (size_t from = 0; from < text.size() && count < 4;) {
        const size_t gap = std::min(text.find(' ', from), text.size());
        if (!ReadField(text.substr(from, gap - from), sides[count++])) return false;
        from = gap + 1;
    }
    // "10 4" gives 10 left and right, 4 at the bottom and top. Three numbers or an empty text are
    // refused and leave `value` alone.
    if (count == 1) value = {sides[0], sides[0], sides[0], sides[0]};
    else if (count == 2) value = {sides[0], sides[1], sides[0], sides[1]};
    else if (count == 4) value = {sides[0], sides[1], sides[2], sides[3]};
    return count == 1 || count == 2 || count == 4;
}

void LayoutElement::SetPreferredSize(Vec2 size) {
    if (preferred == size) return;
    preferred = size;
    GetNode().TellGroups();
}

// --- The group -----------------------------------------------------------------------------

Vec2 AnchorOf(Align align) { return {float(int(align) % 3) / 2, 1 - float(int(align) / 3) / 2}; }

std::vector<LayoutGroup::Item> LayoutGroup::Collect() const {
    std::vector<Item> items;
    for (Node* child : GetNode().Children()) {
        if (!child->IsActiveSelf() || child->IsDestroyed()) continue;
        Vec2 size = child->Size();
        if (const auto* element = child->Get<LayoutElement>()) {
            if (element->IsIgnored()) continue;
            const Vec2 preferred = element->GetPreferredSize();
            // NONE is negative, so each side without a wish keeps the child's own size.
            if (preferred.x >= 0) size.x = preferred.x;
            if (preferred.y >= 0) size.y = preferred.y;
        }
        // A child 100 wide at scale 0.5 counts as 50. Mirrored children have a negative scale but
        // take up room all the same.
        items.push_back({child, size * Vec2{std::abs(child->Scale().x), std::abs(child->Scale().y)}, {}});
    }
    return items;
}

Vec2 LayoutGroup::PreferredSize() const {
    std::vector<Item> items = Collect();
    return Place(items) + Vec2{padding.left + padding.right, padding.bottom + padding.top};
}

// Children hang on the point that the block is aligned to, so they stay right when the group changes its size.
void LayoutGroup::Arrange() {
    std::vector<Item> items = Collect();
    const Vec2 block = Place(items);
    Node& node = GetNode();
    if (fitWidth) node.SetWidth(block.x + padding.left + padding.right);
    if (fitHeight) node.SetHeight(block.y + padding.bottom + padding.top);
    for (const Item& item : items) Put(item, block, AnchorOf(align));
}

void LayoutGroup::Put(const Item& item, Vec2 block, Vec2 anchor) const {
    Node& child = *item.node;
    const Vec2 scale{std::abs(child.Scale().x), std::abs(child.Scale().y)};
    const Vec2 size = child.Size();
    // The child's size is set before its scale applies, so the scale is divided out again. At
    // scale 0 that is impossible and the child keeps its size.
    const Vec2 wanted{scale.x == 0 ? size.x : item.size.x / scale.x, scale.y == 0 ? size.y : item.size.y / scale.y};
    const Vec2 low{padding.left, padding.bottom}, high{-padding.right, -padding.top};
    child.SetAnchors(anchor, anchor);
    child.SetSizeDelta(wanted);
    // The first part shifts the anchor point for the padding: 10 left and 30 right, centred, give
    // 10 - 40 / 2 = -10. Taking off block * anchor leads to the block's lower left corner, and the
    // rest to the child's pivot.
    child.SetOffset(low + (high - low) * anchor - block * anchor + item.place + item.size * child.Pivot());
}

// --- Rows, columns and grids ---------------------------------------------------------------

Vec2 HorizontalGroup::Place(std::vector<Item>& items) const {
    Vec2 block;
    if (stretch) {
        const float height = GetNode().Size().y - padding.bottom - padding.top;
        for (Item& item : items) item.size.y = height;
    }
    for (const Item& item : items) block.y = std::max(block.y, item.size.y);
    for (Item& item : items) {
        if (&item != &items.front()) block.x += spacing.x;
        // In a block 60 high, a child of 40 gets y 20 when aligned to the top, 10 in the middle
        // and 0 at the bottom.
        item.place = {block.x, (block.y - item.size.y) * AnchorOf(align).y};
        block.x += item.size.x;
    }
    return block;
}

Vec2 VerticalGroup::Place(std::vector<Item>& items) const {
    Vec2 block;
    if (stretch) {
        const float width = GetNode().Size().x - padding.left - padding.right;
        for (Item& item : items) item.size.x = width;
    }
    for (const Item& item : items) block.x = std::max(block.x, item.size.x);
    // Goes from the last child to the first, as y points up and the first belongs on top. Heights
    // 30 and 20 with spacing 5 put the second at 0, the first at 25, and make the block 55 high.
    for (size_t i = items.size(); i-- > 0;) {
        if (i + 1 < items.size()) block.y += spacing.y;
        items[i].place = {(block.x - items[i].size.x) * AnchorOf(align).x, block.y};
        block.y += items[i].size.y;
    }
    return block;
}

Vec2 Grid::Place(std::vector<Item>& items) const {
    if (items.empty()) return {};
    Vec2 size = cell;
    if (cell == Vec2{})
        for (const Item& item : items) size = {std::max(size.x, item.size.x), std::max(size.y, item.size.y)};
    int across = columns;
    if (across <= 0) {
        const float width = GetNode().Size().x - padding.left - padding.right;
        // The added spacing makes up for the last cell, which has no gap after it: width 320,
        // cells of 100 and gaps of 10 give 330 / 110 = 3. At least one column is kept, however
        // narrow the group.
        across = std::max(1, int((width + spacing.x) / std::max(1.0f, size.x + spacing.x)));
    }
    const int count = int(items.size());
    // Rounded up: 7 children, 3 across, need 3 rows.
    const int rows = (count + across - 1) / across;
    // A first row that is not full narrows the block, so it is aligned by what it really holds.
    const int used = std::min(across, count);
    const Vec2 block = size * Vec2{float(used), float(rows)} + spacing * Vec2{float(used - 1), float(rows - 1)};
    for (int i = 0; i < count; i++) {
        // Row 0 of the children is the highest. With 3 across and 3 rows, child 4 is in column 1,
        // one row above the bottom.
        const Vec2 corner = (size + spacing) * Vec2{float(i % across), float(rows - 1 - i / across)};
        if (cell != Vec2{}) items[i].size = cell;
        // Without a fixed cell, smaller children keep their size and sit in the middle of theirs.
        items[i].place = corner + (size - items[i].size) / 2;
    }
    return block;
}

}  // namespace Olvo
