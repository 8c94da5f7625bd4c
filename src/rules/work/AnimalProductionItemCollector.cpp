/*
 * Collects animal products one by one and reports them to the server as one batch. Add gives items
 * and xp at once and notes them; Complete turns the notes into a single action and quest progress.
 * The time of the first item applies to the whole batch.
 */
#include "rules/work/AnimalProductionItemCollector.h"

#include "base/Clock.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

bool AnimalProductionItemCollector::Add(int index, OptionalPosition screenPosition) {
    const Master::Item* item = MasterDataManager::Item.FindById(GetItemId(index));
    if (!item) return false;
    // The doubling and the xp are judged by this time, so an effect active at the first item holds
    // for the later ones too.
    if (indexes.empty()) startedAt = Clock::DeviceNow();
    const bool doubled =
        SpecialItemService::IsUseItem(SpecialItemService::SpecialItemId::INCREMENT_ANIMAL_ACQUIRE, startedAt);
    const int amount = doubled ? 2 : 1;
    // If the items can't be added, nothing is noted and no xp is given.
    if (!ItemListService::AddItem(item->id, amount, screenPosition)) return false;
    indexes.insert(index);
    itemIds.insert(itemIds.end(), size_t(amount), item->id);
    const int xp = CoreDataService::CalcAddXp(item->xp, startedAt, CoreDataService::AddXPType::ANIMAL, 0);
    CoreDataService::AddXp(xp, screenPosition);
    return true;
}

std::vector<int> AnimalProductionItemCollector::Complete() {
    if (indexes.empty()) return {};
    const std::vector<int> taken = RemoveTaken();
    Net::Api::AnimalAcquireAction action;
    action.startedAt = startedAt;
    action.acquiredAt = Clock::DeviceNow();
    // Counts places, not items: two places with doubled products give a count of 2 but four
    // entries in itemIds.
    action.count = int(taken.size());
    action.facilityId = facilityId;

    Map<int> units;
    // Merges equal ids, so each item gets one quest call with its total.
    for (const int id : itemIds) units[id]++;
    std::vector<int> ids;
    for (const auto& [id, count] : units) {
        ids.push_back(id);
        AllQuestService::ProgressAcquireItem(id, count, action.acquiredAt);
    }
    itemIds.clear();
    action.updatedStatusRaw = UpdatedStatus::CreateItems(ids);
    ApiHandler::BatchUpdate(action);
    return taken;
}

}  // namespace Olvo
