#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Picture;
class Template;

// The balloon over a house with what waits to be collected there.
class FacilityItemIconArea : public Component {
public:
    void AddItem(int itemId, int count);
    void RemoveItem(int itemId, int count);

private:
    struct Item {
        int id;
        int count;
        Ref<Node> icon;
    };
    std::vector<Item>::iterator Find(int itemId);
    void SetLayout();

    Ref<Picture> itemArea;               // the balloon, as wide as it must be
    const Template* itemIcon = nullptr;  // of each kind
    std::vector<Item> items;
    FIELDS(FacilityItemIconArea, itemArea, itemIcon)
};

}  // namespace Olvo
