/*
 * Starts, shortens and expands production in the slots of animal huts, and moves finished products
 * from the slots to the hut's showcase. Starting and shortening change the local record at once
 * and then report it as a batched action, while a bought slot is added in the callback of its
 * queued request. A start checks the slot before payment and fills it in a callback that may run
 * later, once the player has agreed to pay. During the tutorial a started slot has no real end
 * until TutorialCreateStart sets one.
 */
#include "rules/work/AnimalProductionService.h"

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "rules/api/ProductionMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/Payments.h"
#include "rules/player/UiHandler.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/DecoBonusService.h"

namespace Olvo {

using UserData::FacilityData;
using UserData::FacilitySlotData;

static constexpr FilteredFacilities huts([](int type) { return type == FacilityService::TYPE_ANIMAL; });

// An index outside the row gives null instead of reading past the list.
static Rec<FacilitySlotData> GetSlot(const FacilityData& hut, int index) {
    return index >= 0 && index < int(hut.slots.size()) ? hut.slots[index] : nullptr;
}

FacilityService::ProductionData AnimalProductionService::GetData(int facilityId) {
    const Rec<FacilityData> hut = huts[facilityId];
    // The sweep comes before the lists are read, so that a product finished by now is shown in the
    // showcase and no longer in its slot.
    FacilityService::MoveFinishedToShowcase(*hut, Clock::DeviceNow());
    return {hut->showcases, hut->slots};
}

static void StartPaid(int facilityId, FacilityData& hut, const Master::Item& item, int index,
                      const AnimalProductionService::OnStarted& onExecuted) {
    // Start also accepts a slot whose product is finished but still lies in it. Without this sweep
    // the new slot set below would overwrite that product and it would be lost.
    FacilityService::MoveFinishedToShowcase(hut, Clock::DeviceNow());
    // In the tutorial the script starts it.
    auto slot = Rec<FacilitySlotData>::New(FacilitySlotData{item.id, 0, NEVER});
    Net::Api::AnimalStartAction action;
    if (!TutorialService::IsProcessing()) {
        slot->startTime = Clock::DeviceNow();
        // The bonus is judged at the same moment that the slot starts, so the end time and the
        // flag sent with the action agree. An item of 600 seconds under a 10 percent bonus ends
        // 540 seconds after its start.
        const ProductionTime time = DecoBonusService::GetProductionTime(item.time, slot->startTime);
        slot->endTime = DateTimeUtil::AddSecondsTime(slot->startTime, time.seconds);
        action.isDecoBonusActive = time.isDecoBonusActive;
    }
    // The list is indexed afresh because the sweep may have put a new record in this place.
    hut.slots[index] = slot;
    if (onExecuted) onExecuted(slot);
    action.productionStratTime = slot->startTime;
    action.slotIndexes = {index};
    action.facilityId = facilityId;
    ApiHandler::BatchUpdate(action);
}

bool AnimalProductionService::Start(int facilityId, int itemId, int index, OnStarted onExecuted) {
    const Rec<FacilityData> hut = huts[facilityId];
    const Master::Item* item = MasterDataManager::Item.FindById(itemId);
    const Rec<FacilitySlotData> slot = GetSlot(*hut, index);
    // A slot is busy while it holds an item whose end lies ahead. An end equal to the present
    // counts as finished, just as in MoveFinishedToShowcase.
    if (!item || slot.IsNull() || (slot->itemId > 0 && slot->endTime > Clock::DeviceNow())) return false;
    const UiHandler::AllItemCounts price{0, *MasterDataManager::Item.GetMaterials(itemId)};
    // The callback holds its own handle on the hut, since it may run after this method has
    // returned.
    return UiHandler::ExecuteUseItemAction(price, UiHandler::ItemUseType::PRODUCTION,
                                           [=] { StartPaid(facilityId, *hut, *item, index, onExecuted); });
}

bool AnimalProductionService::Shorten(int facilityId, int index) {
    const Rec<FacilityData> hut = huts[facilityId];
    const Rec<FacilitySlotData> slot = GetSlot(*hut, index);
    if (slot->itemId <= 0) return false;
    // The old end is kept because the slot's own is overwritten below, and the jewels are reckoned
    // from the difference. With an end of 100000 and a payment at 10000, that is 90000
    // milliseconds.
    const int64_t endTime = slot->endTime;
    const int64_t paidAt = Payments::ShortenCommon(endTime);
    if (paidAt == 0) return false;
    // An end at the moment of payment makes the product finished, so the next sweep takes it to
    // the showcase.
    slot->endTime = paidAt;
    Net::Api::AnimalShortenAction action;
    action.shortenedAt = paidAt;
    action.slotIndex = index;
    action.facilityId = facilityId;
    ApiHandler::BatchUpdate(action);
    const int jewels = MasterDataManager::Setting.GetTimeShortenJewel(endTime - paidAt);
    if (!TutorialService::IsProcessing()) AttributionManager::SendJewelShortenItemWaitEvent(jewels);
    return true;
}

bool AnimalProductionService::AddSlot(int facilityId, std::function<void()> onExecuted) {
    const Rec<FacilityData> hut = huts[facilityId];
    // The price depends on how many slots were bought before. Where there is none, the hut can't
    // be expanded.
    const std::optional<int> price = MasterDataManager::Facility.GetPriceSlot(facilityId, hut->slotExpansionCount);
    if (hut.IsNull() || !price) return false;
    return UiHandler::ExecuteUseItemAction({*price, {}}, UiHandler::ItemUseType::NONE, [=] {
        Net::Api::ProductionAnimalExpandApi api;
        api.facilityId = facilityId;
        ApiHandler::SendQueue(
            api,
            [=] {
                // The count and the list grow together: the count picks the price of the next
                // slot.
                hut->slotExpansionCount++;
                hut->slots.push_back(Rec<FacilitySlotData>::New());
                if (onExecuted) onExecuted();
            },
            Blocker::SHOWN);
    });
}

AnimalProductionItemCollector AnimalProductionService::CreateItemCollector(int facilityId) {
    return AnimalProductionItemCollector(facilityId, huts[facilityId]);
}

void AnimalProductionService::TutorialCreateStart(int facilityId, float seconds) {
    const int64_t now = Clock::DeviceNow();
    // Empty slots get the times too, which does no harm, as a slot without an item is not taken
    // for a running one.
    for (const Rec<FacilitySlotData>& slot : huts[facilityId]->slots) {
        slot->startTime = now;
        slot->endTime = DateTimeUtil::AddSecondsTime(now, seconds);
    }
}

}  // namespace Olvo
