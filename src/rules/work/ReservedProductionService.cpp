#include "rules/work/ReservedProductionService.h"

#include <algorithm>

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "rules/api/ProductionMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UiHandler.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/DecoBonusService.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

using UserData::FacilityData;
using UserData::FacilitySlotData;

static constexpr FilteredFacilities factories([](int type) { return type == FacilityService::TYPE_RESERVED; });

bool ReservedProductionService::ComesBefore(const Rec<FacilitySlotData>& a, const Rec<FacilitySlotData>& b) {
    if (a->itemId == 0 || b->itemId == 0) return a->itemId != 0 && b->itemId == 0;
    return a->startTime < b->startTime;
}

static void UpdateQueue(FacilityData& factory, int64_t now) {
    FacilityService::MoveFinishedToShowcase(factory, now);
    std::stable_sort(factory.slots.begin(), factory.slots.end(), &ReservedProductionService::ComesBefore);
}

FacilityService::ProductionData ReservedProductionService::GetData(int facilityId) {
    const Rec<FacilityData> factory = factories[facilityId];
    UpdateQueue(*factory, Clock::DeviceNow());
    return {factory->showcases, factory->slots};
}

// The halving may lead below the least time that the decoration bonus leaves.
ProductionTime ReservedProductionService::GetProductionTime(const Master::Item& item, int64_t now) {
    ProductionTime time = DecoBonusService::GetProductionTime(item.time, now);
    using Boost = SpecialItemService::SpecialItemId;
    time.isSpecialItemActive = SpecialItemService::IsUseItem(Boost::FAST_KITCHEN_PRODUCTION, now);
    if (time.isSpecialItemActive) time.seconds /= 2;
    return time;
}

static void StartPaid(int facilityId, FacilityData& factory, const Master::Item& item,
                      const ReservedProductionService::OnStarted& onExecuted) {
    const int64_t now = Clock::DeviceNow();
    UpdateQueue(factory, now);
    int64_t start = now;
    Rec<FacilitySlotData> free;
    for (const Rec<FacilitySlotData>& slot : factory.slots) {
        if (slot->itemId <= 0) {
            free = slot;
            break;
        }
        start = slot->endTime;
    }
    // Boosts count as of the order, not of its turn.
    const ProductionTime time = ReservedProductionService::GetProductionTime(item, now);
    *free = FacilitySlotData{item.id, start, DateTimeUtil::AddSecondsTime(start, time.seconds)};
    if (onExecuted) onExecuted(free);

    std::vector<int> materialIds;
    for (const ItemCount& material : *MasterDataManager::Item.GetMaterials(item.id))
        materialIds.push_back(material.itemId);
    Net::Api::FactoryStartAction action;
    action.isDecoBonusActive = time.isDecoBonusActive;
    action.isSpecialItemActive = time.isSpecialItemActive;
    action.itemId = item.id;
    action.productionStratTime = now;
    action.facilityId = facilityId;
    action.updatedStatusRaw = UpdatedStatus::CreateItems(materialIds);
    ApiHandler::BatchUpdate(action);
}

static bool HasFreePlace(FacilityData& factory) {
    UpdateQueue(factory, Clock::DeviceNow());
    return !factory.slots.empty() && factory.slots.back()->itemId <= 0;
}

bool ReservedProductionService::Start(int facilityId, int itemId, OnStarted onExecuted) {
    const Rec<FacilityData> factory = factories[facilityId];
    const Master::Item* item = MasterDataManager::Item.FindById(itemId);
    if (!item || !HasFreePlace(*factory)) return false;
    const UiHandler::AllItemCounts price{0, *MasterDataManager::Item.GetMaterials(itemId)};
    return UiHandler::ExecuteUseItemAction(price, UiHandler::ItemUseType::PRODUCTION,
                                           [=] { StartPaid(facilityId, *factory, *item, onExecuted); });
}

bool ReservedProductionService::Shorten(int facilityId) {
    const Rec<FacilityData> factory = factories[facilityId];
    const int64_t now = Clock::DeviceNow();
    UpdateQueue(*factory, now);
    if (factory->slots.empty() || factory->slots[0]->itemId <= 0) return false;
    FacilitySlotData& running = *factory->slots[0];
    int64_t left = running.endTime - now;
    const Master::Item* item = MasterDataManager::Item.FindById(running.itemId);
    if (TutorialService::IsProcessing() && item) left = item->time * int64_t(1000);
    const int jewels = MasterDataManager::Setting.GetTimeShortenJewel(left);
    if (!CoreDataService::UseJewel(jewels)) return false;

    running.endTime = now;
    int64_t time = now;
    for (size_t i = 1; i < factory->slots.size(); i++) {  // the others move up
        FacilitySlotData& slot = *factory->slots[i];
        const int64_t duration = slot.endTime - slot.startTime;
        slot.startTime = time;
        time = DateTimeUtil::AddMilliseconds(time, duration);
        slot.endTime = time;
    }
    Net::Api::FactoryShortenAction action;
    action.shortenedAt = now;
    action.facilityId = facilityId;
    ApiHandler::BatchUpdate(action);
    if (!TutorialService::IsProcessing()) AttributionManager::SendJewelShortenItemWaitEvent(jewels);
    return true;
}

bool ReservedProductionService::AddSlot(int facilityId, std::function<void()> onApiSuccess) {
    const Rec<FacilityData> factory = factories[facilityId];
    const std::optional<int> price = MasterDataManager::Facility.GetPriceSlot(facilityId, factory->slotExpansionCount);
    if (factory.IsNull() || !price || !CoreDataService::UseJewel(*price)) return false;
    Net::Api::ProductionFactoryExpandApi api;
    api.facilityId = facilityId;
    ApiHandler::SendQueue(
        api,
        [=] {
            factory->slotExpansionCount++;
            factory->slots.push_back(Rec<FacilitySlotData>::New());
            if (onApiSuccess) onApiSuccess();
        },
        Blocker::SHOWN);
    return true;
}

ReservedProductionItemCollector ReservedProductionService::CreateItemCollector(int decoId, int facilityId) {
    return ReservedProductionItemCollector(decoId, facilityId, factories[facilityId]);
}

}  // namespace Olvo
