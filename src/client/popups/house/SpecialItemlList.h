#pragma once

#include "base/Fields.h"
#include "client/ui/ScrollContent.h"

namespace Olvo {

class Button;
class UiItemCount;
class UiText;
class UiTextTime;

// The boosts, on the node of their UiScrollList.
class SpecialItemlList : public Component {
public:
    void Init();

private:
    const Template* scrollItemBase = nullptr;
    FIELDS(SpecialItemlList, scrollItemBase)
};

struct SpecialItemButtonData : ScrollContent {
    int itemId = 0;
};

// A boost: how many are held, and its button, or the time for which it still runs.
class SpecialItemButton : public ScrollContentObj {
public:
    void Awake() override;
    void Update() override;

private:
    void ChangeContent(ScrollContent& content) override;
    void SetStatus();
    void OnClick();

    Ref<UiText> itemNameText, descText;
    Ref<UiItemCount> uiItemCount;
    Ref<Button> useButton;
    Ref<UiTextTime> timeLeftText;
    Ref<Node> usedFrame, timeAreaObj;
    int itemId = 0;
    FIELDS(SpecialItemButton, itemNameText, descText, uiItemCount, useButton, timeLeftText, usedFrame, timeAreaObj)
};

}  // namespace Olvo
