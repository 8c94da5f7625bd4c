#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class UiButton;
class UiItemIcon;

// Where a factory makes a product now; orders are dropped here.
class ReservedProductionArea : public Component {
public:
    void SetItem(int itemId);  // 0: nothing
    int GetItemId() const;

private:
    Ref<Node> iconParent;
    Ref<UiItemIcon> itemIcon;
    FIELDS(ReservedProductionArea, iconParent)
};

// A place in the queue behind it.
class ReservedArea : public Component {
public:
    void Show(bool open, int itemId);                          // closed: still to be bought
    void SetExpandButtonAction(std::function<void()> action);  // none: no button
    bool IsSet() const;

private:
    Ref<UiButton> expandButton;
    Ref<UiItemIcon> itemIcon;
    FIELDS(ReservedArea, expandButton)
};

}  // namespace Olvo
