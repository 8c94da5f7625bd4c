#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiText;
class UiTextTime;

// A balloon that tells what an item is and how long it takes to make.
class UiItemInfo : public Component {
public:
    void SetData(int itemId, const Node& baseItemIcon);  // beside this icon

private:
    Ref<UiText> nameText, descriptionText;
    Ref<UiTextTime> timeText;
    FIELDS(UiItemInfo, nameText, descriptionText, timeText)
};

// Shows the balloon while a finger rests on the icon of its node, which has an EventTrigger.
class UiItemInfoTrigger : public Component {
public:
    void Init(UiItemInfo* info);
    void SetItemId(int id) { itemId = id; }

    void OnDisable() override { Hide(); }

private:
    void Hide();

    Ref<UiItemInfo> itemInfo;
    int itemId = 0;
    bool isShowing = false;
};

}  // namespace Olvo
