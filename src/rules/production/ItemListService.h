#pragma once

#include <vector>

#include "base/Event.h"
#include "rules/userdata/CountDictinaryHelper.h"
#include "rules/userdata/ItemCount.h"
#include "rules/userdata/ScreenPosition.h"

namespace Olvo {

// How many of each item the player holds.
class ItemListService {
public:
    struct ItemCountChangedData {
        int itemId;
        int newCount;
        int diff;       // as applied
    };
    static inline Event<const std::vector<ItemCountChangedData>&, OptionalPosition> OnItemCountsChanged;

    static int CountItem(int itemId);
    static void UseItems(const std::vector<ItemCount>& itemCounts);         // callers have made sure that they are held

    // Adds as far as the internal limit allows; the cap that the player knows is not asked.
    static void AddItemWithoutCheck(int itemId, int num, OptionalPosition screenPosition = {});

    // Other counts from the server, under the same limit.
    static void UpdateData(const Map<int32_t>& items);
};

}  // namespace Olvo
