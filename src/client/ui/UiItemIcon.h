#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/EventTrigger.h"

namespace Olvo {

struct Sprite;

// The picture of an item, on an Image. Touches matter to it only once a trigger was added.
class UiItemIcon : public Component {
public:
    int GetItemId() const { return itemId; }
    void SetSprite(int newItemId, bool isOn);
    void SetSprite(const Sprite* newSprite);
    void SetClolor(Color color);
    void SetSize(Vec2 size) { GetNode().SetSize(size); }
    void SetSpriteActive(bool on);
    void SetRaycastHitEnabled(bool on);
    void AddTrigger(PointerKind kind, EventTrigger::Callback callback);

    void Awake() override;

private:
    int itemId = 0;
};

}  // namespace Olvo
