#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class UiButton;
class UiItemIcon;

// The oven in which a factory makes a product now, and the table with the queue: orders are dropped anywhere on them.
class ReservedProductionArea : public Component {
public:
    enum class Glow { NONE, FAINT, BRIGHT };  // nothing is carried; it is; it is right here

    void SetItem(int itemId);  // 0: nothing
    int GetItemId() const;
    Vec2 GetOvenPos() const { return iconParent->WorldPosition(); }
    void SetGlow(Glow glow);

private:
    Ref<Node> iconParent;
    Ref<Image> glowImage;
    Ref<UiItemIcon> itemIcon;
    FIELDS(ReservedProductionArea, iconParent, glowImage)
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
