#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Template;
class UiItemIcon;
class UiText;
class UiTextTime;

// The balloon over a pressed icon: what the item costs, and how long it takes.
class UiProductionInfo : public Component {
public:
    void Init(const UiItemIcon& itemIcon);

private:
    void ShowMaterials(int itemId);
    void SetPosition(const Node& baseItemIcon);

    Ref<UiText> itemNameText, itemCountText;
    Ref<UiTextTime> productionTimeText;
    Ref<Node> materialsLayout;
    const Template* uiItemCountPrefab = nullptr;
    Ref<UiText> visitorPointText, lockText;
    FIELDS(UiProductionInfo, itemNameText, itemCountText, productionTimeText, materialsLayout, uiItemCountPrefab,
           visitorPointText, lockText)
};

}  // namespace Olvo
