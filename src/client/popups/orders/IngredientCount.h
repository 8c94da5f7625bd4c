#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/records/ItemCount.h"

namespace Olvo {

class UiItemInfo;
class UiItemInfoTrigger;

// One thing that an order asks for, as held/needed. A finger on it shows where it comes from.
class IngredientCount : public Component {
public:
    void Init(UiItemInfo* itemInfo);
    void SetData(const ItemCount& ingredient);

private:
    Ref<UiItemInfoTrigger> itemInfoTrigger;
    FIELDS(IngredientCount, itemInfoTrigger)
};

}  // namespace Olvo
