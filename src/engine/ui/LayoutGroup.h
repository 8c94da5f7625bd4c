#pragma once
// Groups that put their active children in a row, a column or a grid, in child order. Scaled children count with
// their scale. A group can fit its own size to what it holds.

#include "base/Fields.h"
#include "engine/scene/Arranger.h"

namespace Olvo {

struct Padding {
    float left = 0, bottom = 0, right = 0, top = 0;
};
bool ReadField(std::string_view text, Padding& value);  // "all", "sides ends" or "left bottom right top"

enum class Align {
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottomCenter,
    BottomRight
};
ENUM_NAMES(Align, TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottomCenter,
           BottomRight)
Vec2 AnchorOf(Align align);  // 0 to 1 from the lower left

class LayoutGroup : public Arranger {
public:
    void SetSpacing(Vec2 newSpacing) {
        spacing = newSpacing;
        Changed();
    }
    Vec2 PreferredSize() const;  // what it holds, with the padding

    void Arrange() override;

protected:
    struct Item {
        Node* node;
        Vec2 size;   // in this node's units
        Vec2 place;  // lower left corner within the block, y up
    };
    // Fills the places and gives the size of the whole block.
    virtual Vec2 Place(std::vector<Item>& items) const = 0;

    Vec2 spacing;
    Padding padding;
    Align align = Align::MiddleCenter;  // of the block in the group, and of the children in their line
    bool fitWidth = false, fitHeight = false;

private:
    std::vector<Item> Collect() const;
    void Put(const Item& item, Vec2 block, Vec2 anchor) const;
    FIELDS(LayoutGroup, spacing, padding, align, fitWidth, fitHeight)
};

class HorizontalGroup : public LayoutGroup {
    Vec2 Place(std::vector<Item>& items) const override;
    bool stretch = false;  // children as high as the group
    FIELDS(HorizontalGroup, stretch)
};

class VerticalGroup : public LayoutGroup {
    Vec2 Place(std::vector<Item>& items) const override;
    bool stretch = false;  // children as wide as the group
    FIELDS(VerticalGroup, stretch)
};

// Cells of one size, row by row from the top left.
class Grid : public LayoutGroup {
    Vec2 Place(std::vector<Item>& items) const override;
    int32_t columns = 0;  // none: as many as the width has room for
    Vec2 cell;            // none: that of the largest child
    FIELDS(Grid, columns, cell)
};

}  // namespace Olvo
