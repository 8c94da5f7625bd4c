#include "client/farm/overlays/UiDragItemList.h"

#include "client/assets/SettingsAssets.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/overlays/UiProductionInfo.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiItemIcon.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Tween.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(UiDragItemList, Component);
COMPONENT(UiDragAreaScrollButton, Component);

constexpr float ITEM_ICON_SIZE = 94;
constexpr int MAX_PAGE_ITEM_NUM = 6;

// --- The row -------------------------------------------------------------------------------

// All that is unlocked, and the one that comes next.
void UiDragItemList::InitAnimal(int decoId, const Sprite* newIconSprite) {
    iconSprite = newIconSprite;
    int count = 0;
    for (const Master::Item* item : MasterDataManager::Item.FindByDecoId(decoId)) {
        const bool unlocked = FarmUtil::IsItemUnlock(item->id);
        auto* icon = CopyAs<UiItemIcon>(itemIconOrigin, scrollContents);
        if (!icon) return;
        icon->SetSprite(item->id, unlocked || iconSprite);
        if (iconSprite) icon->SetSprite(iconSprite);
        icon->SetSize({ITEM_ICON_SIZE, ITEM_ICON_SIZE});
        icon->SetRaycastHitEnabled(true);
        if (!tutorialItemIcon) tutorialItemIcon = icon;
        count++;
        if (!unlocked) break;
    }
    maxPage = std::max(0, (count - 1) / MAX_PAGE_ITEM_NUM);
    if (maxPage > 0) {
        scrollContents->SetPivot({0, 0.5f});
        scrollContents->SetAnchors({0, 0.5f}, {0, 0.5f});
        scrollContents->SetOffset({});
    }
    btnRight->OnClick([this] { ScrollItemList(currentPage + 1); });
    btnLeft->OnClick([this] { ScrollItemList(currentPage - 1); });
    ShowArrows();
}

UiItemIcon* UiDragItemList::GetTutorialDragIcon() const { return tutorialItemIcon; }
float UiDragItemList::PageSize() const { return scrollContents->Parent()->Size().x; }

void UiDragItemList::ShowArrows() {
    btnRight->GetNode().SetActive(currentPage < maxPage);
    btnLeft->GetNode().SetActive(currentPage > 0);
}

void UiDragItemList::ScrollItemList(int page) {
    currentPage = page;
    ShowArrows();
    isUiScroll = true;
    Tweens::PositionX(scrollContents, -PageSize() * (float(page) + 0.5f), 0.5f)->OnComplete([this] {
        isUiScroll = false;
    });
}

void UiDragAreaScrollButton::Start() {
    Node* arrow = GetNode().Child(0);
    if (!arrow) return;
    Tweens::PositionX(arrow, arrow->Position().x + float(movePosX), 0.5f)
        ->SetEase(Ease::InOutQuad)
        ->SetLoops(Tween::ENDLESS, LoopKind::BACK_AND_FORTH);
}

// --- A press -------------------------------------------------------------------------------

UiDragItemList::SelectedData UiDragItemList::TouchSelectIcon(UiItemIcon& icon, Node& parent) {
    SelectedData data;
    data.selectedItemData = MasterDataManager::Item.FindById(icon.GetItemId());
    data.isSelectedUnlockIcon = !FarmUtil::IsItemUnlock(icon.GetItemId());
    if (auto* copy = CopyAs<UiItemIcon>(itemIconOrigin, &parent)) {
        copy->SetSprite(icon.GetItemId(), !data.isSelectedUnlockIcon);
        if (iconSprite) copy->SetSprite(iconSprite);
        copy->SetSize({ITEM_ICON_SIZE, ITEM_ICON_SIZE});
        copy->SetRaycastHitEnabled(false);
        copy->GetNode().SetWorldPosition(icon.GetNode().WorldPosition() + Vec2{0, ITEM_ICON_SIZE / 2});
        data.dragIconRect = &copy->GetNode();
    }
    data.uiProductionInfo = FarmUtil::CreateFarmObj<UiProductionInfo>(FarmPrefabName::PRODUCTION_INFO, &parent, true);
    if (data.uiProductionInfo) data.uiProductionInfo->Init(icon);
    return data;
}

}  // namespace Olvo
