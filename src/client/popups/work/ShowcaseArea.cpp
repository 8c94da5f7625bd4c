#include "client/popups/work/ShowcaseArea.h"

#include "client/assets/Effect.h"
#include "client/ui/UiItemIcon.h"
#include "client/ui/UiUtil.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ShowcaseArea, Component);

constexpr int SPARKLE_ORDER = 19;
constexpr float SPARKLE_SCALE = 0.75f;

void ShowcaseArea::SetItem(int itemId, int index) {
    DestroyIcon();
    Index = index;
    itemIcon = UiUtil::GetUiPrefab<UiItemIcon>(UiPrefabName::ITEM_ICON, &GetNode());
    if (!itemIcon) return;
    itemIcon->SetSprite(itemId, true);
    itemIcon->SetSize(GetNode().Size());
    // Pictures have their thing in the middle: a low one would hover over the board.
    if (const Sprite* sprite = itemIcon->Get<Image>()->GetSprite())
        itemIcon->GetNode().SetPosition({0, -sprite->shown.min.y / sprite->size.y * GetNode().Size().y});
    itemIcon->SetRaycastHitEnabled(true);
    effect = EffectPrefabs::CreateEffect(
        {EffectType::KirakiraLoop, &itemIcon->GetNode(), SPARKLE_ORDER, SortingLayer::Default});
    if (!effect) return;
    effect->GetNode().SetScale(effect->GetNode().Scale() * SPARKLE_SCALE);
    SetEffectActive(isEffectActive);
}

void ShowcaseArea::SetEffectActive(bool active) {
    isEffectActive = active;
    if (effect) effect->GetNode().SetActive(active);
}

void ShowcaseArea::DestroyIcon() {
    if (itemIcon) itemIcon->GetNode().Destroy();
    itemIcon = nullptr;
    Index = -1;
}

int ShowcaseArea::GetItemId() const { return itemIcon ? itemIcon->GetItemId() : 0; }

}  // namespace Olvo
