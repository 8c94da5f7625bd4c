#include "client/popups/work/ReservedAreas.h"

#include "client/ui/UiButton.h"
#include "client/ui/UiItemIcon.h"
#include "client/ui/UiUtil.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ReservedProductionArea, Component);
COMPONENT(ReservedArea, Component);

constexpr float QUEUE_ICON = 70;
constexpr Color CLOSED{0.5f, 0.5f, 0.5f, 1};

static void Replace(Ref<UiItemIcon>& icon, Node& parent, int itemId, Vec2 size) {
    if (icon && icon->GetItemId() == itemId) return;
    if (icon) icon->GetNode().Destroy();
    icon = itemId > 0 ? UiUtil::GetUiPrefab<UiItemIcon>(UiPrefabName::ITEM_ICON, &parent) : nullptr;
    if (!icon) return;
    icon->SetSprite(itemId, true);
    icon->SetRaycastHitEnabled(false);
    icon->SetSize(size);
}

void ReservedProductionArea::SetItem(int itemId) { Replace(itemIcon, *iconParent, itemId, iconParent->Size()); }
int ReservedProductionArea::GetItemId() const { return itemIcon ? itemIcon->GetItemId() : 0; }

void ReservedProductionArea::SetGlow(Glow glow) {
    glowImage->color.a = glow == Glow::BRIGHT ? 1 : glow == Glow::FAINT ? 0.5f : 0;
}

void ReservedArea::Show(bool open, int itemId) {
    Replace(itemIcon, GetNode(), open ? itemId : 0, {QUEUE_ICON, QUEUE_ICON});
    if (Image* place = Get<Image>()) place->color = open ? Color() : CLOSED;
}

void ReservedArea::SetExpandButtonAction(std::function<void()> action) {
    expandButton->GetNode().SetActive(bool(action));
    expandButton->RemoveHandlers();
    if (action) expandButton->OnClick(std::move(action));
}

bool ReservedArea::IsSet() const { return itemIcon; }

}  // namespace Olvo
