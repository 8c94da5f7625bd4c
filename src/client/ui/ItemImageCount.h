#pragma once

#include "base/Fields.h"
#include "client/ui/ItemTypes.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiItemInfo;

// A thing in its place with a count below it. Its node has a UiItemCount.
class ItemImageCount : public Component {
public:
    void Init(const ItemPtr& itemType, int count);
    void InitCoin(int count);
    void InitItem(int itemId, int count, UiItemInfo* itemInfo);  // a press shows the balloon

private:
    Ref<Node> image;
    FIELDS(ItemImageCount, image)
};

}  // namespace Olvo
