/*
 * Changes counts straight in the shared table, so the user record that owns it sees each change.
 * Gains stop at a cap, and server data is first brought into range.
 */
#include "rules/player/CountDictinaryHelper.h"

#include <algorithm>

#include "rules/master/MasterDataManager.h"

namespace Olvo {

static constexpr int MOST = 1000000;  // far above every cap: sums of many counts still fit

static void BringIntoRange(Map<int32_t>& counts) {
    for (auto& [id, count] : counts) count = std::clamp(count, 0, MOST);
}

CountDictinaryHelper::CountDictinaryHelper(Dictionary given, std::string_view limitKey)
    : dic(std::move(given)), limit(MasterDataManager::Setting.GetIntValue(limitKey)) {
    BringIntoRange(*dic);
}

void CountDictinaryHelper::Replace(const Map<int32_t>& counts) {
    *dic = counts;
    BringIntoRange(*dic);
}

// With a cap of 100 and 95 held, a gain of 10 applies 5; at 120 held it applies 0, as the room is
// not allowed below zero. An itemLimit of 0 means the general limit.
int CountDictinaryHelper::UpdateIdCount(int id, int diff, int itemLimit) {
    const int current = Count(id);
    if (diff > 0) {
        const int cap = itemLimit > 0 ? itemLimit : limit;
        diff = std::min(diff, std::max(cap - current, 0));
    }
    (*dic)[id] = current + diff;
    return diff;
}

bool CountDictinaryHelper::CanPurchase(int id, int diff) const { return int64_t(Count(id)) + diff <= limit; }

}  // namespace Olvo
