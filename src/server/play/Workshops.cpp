/*
 * Reckons how long production takes and moves items from the slots of a facility to its showcase.
 * Queue first calls Finish, which closes the gaps in a workshop, and then appends behind the last
 * item at work. Advance relies on the same packing, since it stops at the first empty slot.
 */
#include "server/play/Workshops.h"

#include <algorithm>

#include "rules/master/MasterDataManager.h"
#include "rules/production/SpecialItemService.h"

namespace Olvo::Server::Workshops {

using UserData::FacilityData;
using UserData::FacilitySlotData;

// Decorations of the campaign shorten the time while it runs.
static int WithDecoBonus(const Account& account, int seconds, int64_t at) {
    const UserData::DecoBonusData& bonus = *account.offers->decoBonusData;
    // Both ends of the period belong to it, and an id of 0 means no campaign.
    if (!bonus.decoBonusBase->id || at < bonus.decoBonusBase->startTime || at > bonus.decoBonusBase->endTime) return seconds;
    int rate = 0;
    for (const auto& item : bonus.items)
        if (account.farm->decoList->ownDecos.Get(item->decoId) > 0) rate += item->ratio;
    rate = std::min(rate, MasterDataManager::Setting.GetIntValue("deco_bonus_max_ratio"));
    // The ratios of the owned decorations add up to a capped rate: 20 percent off 90 seconds
    // leaves 72. Fractions are cut off.
    const int shortened = int(float((100 - rate) * seconds) / 100.0f);
    return std::max(shortened, MasterDataManager::Setting.GetIntValue("deco_bonus_min_production_time_sec"));
}

int64_t ProductionTime(const Account& account, const Master::Item& item, int64_t at, bool isWorkshop) {
    int seconds = WithDecoBonus(account, item.time, at);
    // Halving comes after the bonus and in whole seconds, so 75 becomes 37.
    if (isWorkshop && SpecialItemService::IsUseItem(SpecialItemService::SpecialItemId::FAST_KITCHEN_PRODUCTION, at)) seconds /= 2;
    return int64_t(seconds) * 1000;
}

void Finish(FacilityData& facility, int64_t now, bool isWorkshop) {
    // Zeros are empty places, and without them new goods line up right behind the old.
    std::erase(facility.showcases, 0);
    for (const auto& slot : facility.slots) {
        // An item that ends exactly now is done.
        if (!slot->itemId || slot->endTime > now) continue;
        facility.showcases.push_back(slot->itemId);
        *slot = FacilitySlotData();
    }
    // Elsewhere the slots keep their index, even with gaps between them.
    if (!isWorkshop) return;
    // Stable, because the order is that of production: empty, A, B becomes A, B, empty.
    std::stable_partition(facility.slots.begin(), facility.slots.end(), [](const auto& slot) { return slot->itemId != 0; });
}

bool Queue(const Account& account, FacilityData& facility, const Master::Item& item, int64_t now) {
    Finish(facility, now, true);
    int64_t start = now;
    for (const auto& slot : facility.slots) {
        if (slot->itemId) {
            // Slots run one after another. At 100, with items ending at 150 and 180, the new one
            // starts at 180.
            start = std::max(start, slot->endTime);
            continue;
        }
        *slot = {item.id, start, start + ProductionTime(account, item, now, true)};
        return true;
    }
    // All slots are taken, but Finish has already changed the facility.
    return false;
}

void Advance(FacilityData& facility, size_t slot, int64_t now) {
    facility.slots[slot]->endTime = now;
    for (size_t i = slot + 1; i < facility.slots.size() && facility.slots[i]->itemId; i++) {
        FacilitySlotData& next = *facility.slots[i];
        // Each length is kept while the times move up. At 100, followers at 200 to 260 and 260 to
        // 300 become 100 to 160 and 160 to 200, with `now` carrying the end of the one before.
        const int64_t length = next.endTime - next.startTime;
        next.startTime = now;
        next.endTime = now += length;
    }
}

}  // namespace Olvo::Server::Workshops
