/*
 * Changes counts by id in the dictionary it was given and caps increases at a limit from the
 * settings.
 */
#include "rules/userdata/CountDictinaryHelper.h"

#include <algorithm>

#include "rules/master/MasterDataManager.h"

namespace Olvo {

CountDictinaryHelper::CountDictinaryHelper(Dictionary dic, std::string_view limitKey)
    : dic(std::move(dic)), limit(MasterDataManager::Setting.GetIntValue(limitKey)) {}

int CountDictinaryHelper::UpdateIdCount(int id, int diff, int itemLimit) {
    const int current = Count(id);
    if (diff > 0) {
        const int cap = itemLimit > 0 ? itemLimit : limit;
        // At 95 of 100, adding 10 gives 5; at 120 it gives 0 and takes nothing away. Decreases
        // aren't clipped.
        diff = std::min(diff, std::max(cap - current, 0));
    }
    (*dic)[id] = current + diff;
    return diff;
}

// Widened to 64 bits so that a large diff can't overflow the sum.
bool CountDictinaryHelper::CanPurchase(int id, int diff) const { return int64_t(Count(id)) + diff <= limit; }

}  // namespace Olvo
