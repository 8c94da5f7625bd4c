/*
 * Puts an item's picture on the Image of its node, which the setters need to be there. Awake
 * switches an existing trigger off, and AddTrigger switches it on once there is a callback.
 */
#include "client/ui/UiItemIcon.h"

#include "client/assets/SpriteManager.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiItemIcon, Component);

void UiItemIcon::Awake() {
    if (EventTrigger* trigger = Get<EventTrigger>()) trigger->SetEnabled(false);
}

// Only this form remembers the id; a sprite given directly leaves GetItemId as it was.
void UiItemIcon::SetSprite(int newItemId, bool isOn) {
    itemId = newItemId;
    SetSprite(SpriteManager::GetItemSprite(itemId, isOn));
}

void UiItemIcon::SetSprite(const Sprite* newSprite) { Get<Image>()->SetSprite(newSprite); }
void UiItemIcon::SetClolor(Color color) { Get<Image>()->color = color; }
void UiItemIcon::SetSpriteActive(bool on) { Get<Image>()->SetEnabled(on); }
void UiItemIcon::SetRaycastHitEnabled(bool on) { Get<Image>()->touchable = on; }

void UiItemIcon::AddTrigger(PointerKind kind, EventTrigger::Callback callback) {
    EventTrigger* trigger = Get<EventTrigger>();
    if (!trigger) trigger = GetNode().Add<EventTrigger>();
    trigger->Add(kind, std::move(callback));
    // Both switches are needed: the image has to take the touch, and Awake may have left the
    // trigger off.
    SetRaycastHitEnabled(true);
    trigger->SetEnabled(true);
}

}  // namespace Olvo
