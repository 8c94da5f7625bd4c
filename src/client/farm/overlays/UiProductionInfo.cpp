#include "client/farm/overlays/UiProductionInfo.h"

#include "base/DateTimeUtil.h"
#include "base/ScreenUtil.h"
#include "client/farm/FarmUtil.h"
#include "client/ui/UiItemCount.h"
#include "client/ui/UiItemIcon.h"
#include "client/ui/UiTextTime.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ItemListService.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

COMPONENT(UiProductionInfo, Component);

constexpr float VISITOR_EVENT_RECT_WIDTH = 550;
constexpr float ABOVE_ICON = 25;

void UiProductionInfo::Init(const UiItemIcon& itemIcon) {
    const Master::Item* item = MasterDataManager::Item.FindById(itemIcon.GetItemId());
    const Master::Deco* deco = item ? MasterDataManager::Deco.FindById(item->decoId) : nullptr;
    if (!deco) return GetNode().SetActive(false);
    const bool unlocked = FarmUtil::IsItemUnlock(item->id);
    itemNameText->SetText(MasterDataManager::Localize.GetItemName(item->id));
    itemCountText->SetTextFromKey("common_item_status_get", ItemListService::CountItem(item->id));
    itemCountText->GetNode().SetActive(unlocked);
    productionTimeText->GetNode().SetActive(unlocked);
    materialsLayout->SetActive(unlocked);
    lockText->GetNode().SetActive(!unlocked);
    if (unlocked) {
        productionTimeText->SetTimeAmount(
            float(FacilityService::GetProductionTime(*deco, *item, DateTimeUtil::DeviceUnixTime())));
        ShowMaterials(item->id);
    } else {
        lockText->SetTextFromKey("farm_staus_create_relase_lv", item->unlockLv);
    }
    const bool counts = VisitorEventService::IsStatedEvent(DateTimeUtil::DeviceUnixTime()) &&
                        deco->facilityType == FacilityService::TYPE_RESERVED;
    visitorPointText->GetNode().SetActive(counts);
    if (counts) {
        const int points = item->visitorPoint + VisitorEventService::GetItemVisitorBonusPoint(
                                                    *item, VisitorEventService::GetPointBonusPercent());
        visitorPointText->SetText(std::to_string(points));
        GetNode().SetWidth(VISITOR_EVENT_RECT_WIDTH);
    }
    SetPosition(itemIcon.GetNode());
}

void UiProductionInfo::ShowMaterials(int itemId) {
    const Master::Item& item = *MasterDataManager::Item.FindById(itemId);
    const std::pair<int, int> materials[] = {{item.material1Id, item.material1Num},
                                             {item.material2Id, item.material2Num},
                                             {item.material3Id, item.material3Num},
                                             {item.material4Id, item.material4Num}};
    bool any = false;
    for (const auto& [id, count] : materials) {
        if (id == 0 || count == 0) continue;
        any = true;
        auto* price = CopyAs<UiItemCount>(uiItemCountPrefab, materialsLayout);
        if (!price) return;
        price->SetTextType(UiItemCount::TextType::SHOW_TOTAL);
        price->SetCount(count, ItemType::ItemItem::CreateInstance(id));
    }
    if (any) return;
    auto* price = CopyAs<UiItemCount>(uiItemCountPrefab, materialsLayout);
    if (!price) return;
    price->Init(ItemType::ItemCoin::Get());
    if (item.coinCost > 0) price->SetCount(item.coinCost);
    else price->SetFree();
}

// Above the icon; where there is no room, beside it.
void UiProductionInfo::SetPosition(const Node& icon) {
    const Vec2 half = GetNode().Size() / 2, place = icon.WorldPosition();
    const Vec2 edge{float(ScreenUtil::SAFE_RECT.width / 2), float(ScreenUtil::SAFE_RECT.height / 2)};
    Vec2 at{place.x, place.y + half.y + icon.Size().y + ABOVE_ICON};
    if (at.y + half.y > edge.y) {
        at.y = edge.y - half.y;
        at.x += (at.x > 0 ? -1.0f : 1.0f) * (half.x + icon.Size().x);
    } else if (at.y - half.y < -edge.y) {
        at.y = half.y - edge.y;
    }
    at.x = std::clamp(at.x, half.x - edge.x, std::max(half.x - edge.x, edge.x - half.x));
    GetNode().SetWorldPosition(at);
}

}  // namespace Olvo
