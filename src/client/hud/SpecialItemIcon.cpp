/*
 * Builds one icon per configured item at Awake, then shows each in every frame in which its item
 * is in use. Running out needs no event, as the time is compared anew each frame.
 */
#include "client/hud/SpecialItemIcon.h"

#include "base/Clock.h"
#include "client/assets/SpriteManager.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

COMPONENT(SpecialItemIcon, Component);

void SpecialItemIcon::Awake() {
    for (const int itemId : itemIds) {
        Node* icon = Copy(iconBase, &GetNode());
        icon->SetName("boost" + std::to_string(itemId));
        icon->FindChild("icon")->Get<Image>()->SetSprite(SpriteManager::GetItemSprite(itemId));
        // Pushed in step with itemIds: Update uses one index for both lists.
        icons.push_back(icon);
    }
}

void SpecialItemIcon::Update() {
    const int64_t now = Clock::DeviceNow();
    for (size_t i = 0; i < icons.size(); i++)
        icons[i]->SetActive(SpecialItemService::IsUseItem(SpecialItemService::SpecialItemId(itemIds[i]), now));
}

}  // namespace Olvo
