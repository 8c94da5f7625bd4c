/*
 * Fills the balloon over an item icon and places it. Init looks up the item and the deco it is
 * made at, then shows either the production time and materials or, while the item is locked, the
 * level that unlocks it. ShowMaterials adds one copied row per price to materialsLayout and
 * removes none, so a second Init of the same balloon would add to the first rows. SetPosition runs
 * last and depends on the icon's place alone.
 */
#include "client/farm/overlays/UiProductionInfo.h"

#include "base/DateTimeUtil.h"
#include "client/farm/FarmUtil.h"
#include "client/ui/UiItemCount.h"
#include "client/ui/UiItemIcon.h"
#include "client/ui/UiTextTime.h"
#include "client/ui/UiUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ItemListService.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

COMPONENT(UiProductionInfo, Component);

constexpr float ABOVE_ICON = 8, BELOW_ICON = 22;

void UiProductionInfo::Init(const UiItemIcon& itemIcon) {
    const Master::Item* item = MasterDataManager::Item.FindById(itemIcon.GetItemId());
    const Master::Deco* deco = item ? MasterDataManager::Deco.FindById(item->decoId) : nullptr;
    // An unknown item, or one without a deco, has nothing to tell, so the whole balloon is hidden.
    if (!deco) return GetNode().SetActive(false);
    const bool unlocked = FarmUtil::IsItemUnlock(item->id);
    itemNameText->SetText(MasterDataManager::Localize.GetItemName(item->id));
    itemCountText->SetTextFromKey("common_item_status_get", ItemListService::CountItem(item->id));
    itemCountText->GetNode().SetActive(unlocked);
    // The parent goes, not just the text, so that whatever stands beside the time disappears with
    // it.
    productionTimeText->GetNode().Parent()->SetActive(unlocked);
    materialsLayout->SetActive(unlocked);
    lockText->GetNode().SetActive(!unlocked);
    if (unlocked) {
        productionTimeText->SetTimeAmount(
            float(FacilityService::GetProductionTime(*deco, *item, DateTimeUtil::DeviceUnixTime())));
        ShowMaterials(item->id);
    } else {
        lockText->SetTextFromKey("farm_staus_create_relase_lv", item->unlockLv);
    }
    // Visitor points do not depend on the unlock: a locked item shows them too while the event
    // runs.
    const bool counts = VisitorEventService::IsStatedEvent(DateTimeUtil::DeviceUnixTime()) &&
                        deco->facilityType == FacilityService::TYPE_RESERVED;
    visitorPointText->GetNode().Parent()->SetActive(counts);
    if (counts) visitorPointText->SetText(VisitorEventService::GetItemVisitorPointText(*item));
    SetPosition(itemIcon.GetNode());
}

void UiProductionInfo::ShowMaterials(int itemId) {
    // Not checked for null, because Init has already found the item by this id.
    const Master::Item& item = *MasterDataManager::Item.FindById(itemId);
    const std::pair<int, int> materials[] = {{item.material1Id, item.material1Num},
                                             {item.material2Id, item.material2Num},
                                             {item.material3Id, item.material3Num},
                                             {item.material4Id, item.material4Num}};
    bool any = false;
    for (const auto& [id, count] : materials) {
        // An unused slot has 0 as its id or its count. With (5, 2) in the first slot and zeros in
        // the rest, one row is made.
        if (id == 0 || count == 0) continue;
        any = true;
        auto* price = CopyAs<UiItemCount>(uiItemCountPrefab, materialsLayout);
        if (!price) return;
        price->SetTextType(UiItemCount::TextType::SHOW_TOTAL);
        price->SetCount(count, ItemType::ItemItem::CreateInstance(id));
    }
    // The coin price stands in for materials and is never shown beside them; a coinCost of 0 reads
    // as free.
    if (any) return;
    auto* price = CopyAs<UiItemCount>(uiItemCountPrefab, materialsLayout);
    if (!price) return;
    price->Init(ItemType::ItemCoin::Get());
    if (item.coinCost > 0) price->SetCount(item.coinCost);
    else price->SetFree();
}

// Above the icon, which is lifted by half its height; where there is no room, below the list.
void UiProductionInfo::SetPosition(const Node& icon) {
    Node& node = GetNode();
    const Vec2 place = icon.WorldPosition();
    const float half = node.Size().y / 2, above = place.y + icon.Size().y + ABOVE_ICON + half;
    node.SetWorldPosition({place.x, above});
    UiUtil::MoveIntoSafeArea(node, false);
    const Vec2 fitted = node.WorldPosition();
    // A drop of more than 1 means the safe area pushed the balloon down onto the icon. With an
    // icon 80 high at y 100 and a balloon 200 high, above is 288 and the place below is 100 - 40 -
    // 22 - 100 = -62. The fitted x is kept, so the sideways correction is not lost.
    if (fitted.y < above - 1) node.SetWorldPosition({fitted.x, place.y - icon.Size().y / 2 - BELOW_ICON - half});
}

}  // namespace Olvo
