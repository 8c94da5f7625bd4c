/*
 * Fills a balloon with an item's name, description and production time, and shows it while the
 * main pointer is down on an icon. Init ties the icon to the balloon; a press activates, fills and
 * places it, and Hide closes it on release or when the icon is disabled.
 */
#include "client/ui/UiItemInfo.h"

#include "base/DateTimeUtil.h"
#include "client/ui/UiTextTime.h"
#include "client/ui/UiUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/EventTrigger.h"
#include "rules/master/MasterDataManager.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

COMPONENT(UiItemInfo, Component);
COMPONENT(UiItemInfoTrigger, Component);

void UiItemInfo::SetData(int itemId, const Node& baseItemIcon) {
    const Master::Item* item = MasterDataManager::Item.FindById(itemId);
    // An unknown id leaves texts and place as they were.
    if (!item) return;
    nameText->SetText(MasterDataManager::Localize.GetItemName(itemId));
    descriptionText->SetText(MasterDataManager::Localize.GetItemGuide(*item));
    // An item without a time, or whose decoId finds nothing, has no producer, and its time is
    // hidden.
    const Master::Deco* producer = item->time > 0 ? MasterDataManager::Deco.FindById(item->decoId) : nullptr;
    timeText->GetNode().SetActive(producer);
    if (producer)
        timeText->SetTimeAmount(
            float(FacilityService::GetProductionTime(*producer, *item, DateTimeUtil::DeviceUnixTime())));
    UiUtil::MoveUpOrDownPosition(GetNode(), baseItemIcon, 0, false);
}

// Meant to be called once for an icon, as each call adds another pair of callbacks. The item id is
// read at the press, so SetItemId may come later.
void UiItemInfoTrigger::Init(UiItemInfo* info) {
    itemInfo = info;
    EventTrigger* trigger = Get<EventTrigger>();
    if (!trigger) trigger = GetNode().Add<EventTrigger>();
    trigger->Add(PointerKind::Down, [this](PointerEvent& event) {
        if (!event.IsMain() || !itemInfo) return;
        isShowing = true;
        itemInfo->GetNode().SetActive(true);
        itemInfo->SetData(itemId, GetNode());
    });
    trigger->Add(PointerKind::Up, [this](PointerEvent& event) {
        if (event.IsMain()) Hide();
    });
}

// Also when the icon goes while the finger still rests on it.
void UiItemInfoTrigger::Hide() {
    // Only the trigger that opened the balloon closes it, so another icon that shares the balloon
    // can be disabled without hiding it.
    if (!std::exchange(isShowing, false) || !itemInfo || itemInfo->IsDestroyed()) return;
    itemInfo->GetNode().SetActive(false);
}

}  // namespace Olvo
