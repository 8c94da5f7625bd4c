/*
 * Collects products that the player drags out of a factory's showcase. Add gives the item, the
 * experience and any event points at once for one product, but just notes its place. Complete ends
 * the gesture: it removes the noted places from the showcase, advances the quests and reports the
 * whole gesture in one action.
 */
#include "rules/work/ReservedProductionItemCollector.h"

#include "base/Clock.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"

namespace Olvo {

bool ReservedProductionItemCollector::Add(int index, OptionalPosition screenPosition) {
    // GetItemId gives 0 for a place already taken, so dragging over it again yields no second
    // unit.
    const Master::Item* item = MasterDataManager::Item.FindById(GetItemId(index));
    if (!item || !ItemListService::AddItem(item->id, 1, screenPosition)) return false;
    // Must be tested before the place is noted below. The event and its bonus are fixed here for
    // the whole gesture, even if the event ends meanwhile.
    if (indexes.empty()) {
        startedAt = Clock::DeviceNow();
        heldVisitorEvent = VisitorEventService::IsStatedEvent(startedAt);
        visitorPointBonusPercent = heldVisitorEvent ? VisitorEventService::GetPointBonusPercent() : 0;
    }
    indexes.insert(index);
    const int xp = CoreDataService::CalcAddXp(item->xp, startedAt, CoreDataService::AddXPType::KITCHEN, decoId);
    CoreDataService::AddXp(xp, screenPosition);
    if (heldVisitorEvent)
        visitorEventPoint += VisitorEventService::TakeItem(*item, visitorPointBonusPercent, screenPosition);
    return true;
}

std::vector<int> ReservedProductionItemCollector::Complete() {
    if (indexes.empty()) return {};
    Net::Api::FactoryAcquireAction action;
    action.startedAt = startedAt;
    action.acquiredAt = Clock::DeviceNow();
    action.facilityId = facilityId;
    // Reset to 0, so that a further gesture doesn't report these points again.
    action.visitorEventPoint = std::exchange(visitorEventPoint, 0);

    // The ids must be read before RemoveTaken, while the noted places still fit the showcase. From
    // {11, 12, 13} with places 0 and 2 taken, the ids are {13, 11}, the places returned {2, 0},
    // and {12} remains. Both lists run from the highest place down, so they match entry by entry.
    std::vector<int> itemIds;
    for (auto index = indexes.rbegin(); index != indexes.rend(); ++index)
        itemIds.push_back(facilityData->showcases[*index]);
    const std::vector<int> taken = RemoveTaken();
    for (const int itemId : itemIds) AllQuestService::ProgressAcquireItem(itemId, 1, action.acquiredAt);
    action.showcaseIndexes = std::vector<int32_t>(taken.begin(), taken.end());
    action.updatedStatusRaw = UpdatedStatus::CreateItems(itemIds);
    ApiHandler::BatchUpdate(action);
    return taken;
}

}  // namespace Olvo
