/*
 * Groups facilities by the decoration they belong to, and works out what a level unlocks and what
 * a further slot costs. GetByDecoId reads the index made by OnInitialized, while
 * GetUnlockedDecoList scans the table at each call.
 */
#include "rules/master/FacilityManager.h"

namespace Olvo::Master {

void FacilityManager::OnInitialized() {
    byDeco.Clear();
    for (const Facility* facility : GetValues()) byDeco[facility->decoId].push_back(facility);
}

const Rows<Facility>& FacilityManager::GetByDecoId(int decoId) const {
    static const Rows<Facility> NONE;
    const Rows<Facility>* found = byDeco.Find(decoId);
    return found ? *found : NONE;
}

std::vector<std::pair<int, int>> FacilityManager::GetUnlockedDecoList(int level) const {
    Map<int> counts;
    // Only an exact match counts, so what lower levels brought is not included.
    for (const Facility* facility : GetValues())
        if (facility->unlockLv == level) counts[facility->decoId]++;
    return {counts.begin(), counts.end()};
}

std::optional<int> FacilityManager::GetPriceSlot(int facilityId, int count) const {
    static constexpr int32_t Facility::*PRICES[] = {&Facility::priceSlot3, &Facility::priceSlot4,
                                                    &Facility::priceSlot5, &Facility::priceSlot6,
                                                    &Facility::priceSlot7, &Facility::priceSlot8};
    const Facility* facility = FindById(facilityId);
    // A count of 0 gives priceSlot3 and 5 gives priceSlot8; from 6 on there is no price left.
    if (!facility || count < 0 || count >= int(std::size(PRICES))) return std::nullopt;
    return facility->*PRICES[count];
}

}  // namespace Olvo::Master
