#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

class Effect;
class UiItemIcon;

// One place for a finished product that waits to be taken.
class ShowcaseArea : public Component {
public:
    int Index = -1;  // in the house's list; -1: empty

    bool IsSet() const { return Index >= 0; }
    void SetItem(int itemId, int index);
    void DestroyIcon();
    int GetItemId() const;
    void SetEffectActive(bool active);  // the sparkle, also of what comes here later

private:
    Ref<UiItemIcon> itemIcon;
    Ref<Effect> effect;
    bool isEffectActive = true;
};

}  // namespace Olvo
