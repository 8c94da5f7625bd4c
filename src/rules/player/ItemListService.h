#pragma once

#include <string>
#include <vector>

#include "base/Event.h"
#include "rules/player/CountDictinaryHelper.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/ItemCount.h"

namespace Olvo {

// How many of each item the player holds. Warehouse items share the room of the warehouse, each other one has a cap.
class ItemListService {
public:
    struct ItemCountChangedData {
        int itemId;
        int newCount;
        int diff;  // as applied
    };
    static inline Event<const std::vector<ItemCountChangedData>&, OptionalPosition> OnItemCountsChanged;

    static int CountItem(int itemId);
    static int GetUpperLimitValue(int itemId);  // of what is not in the warehouse

    // Refuses as a whole what does not fit, and tells the player.
    static bool CanAddItem(int itemId, int num, bool fromShop);
    static bool AddItem(int itemId, int num, OptionalPosition screenPosition = {}, bool fromShop = false);

    static int AddItemWithTrancation(int itemId, int num, OptionalPosition screenPosition = {});  // what went in
    static void UseItems(const std::vector<ItemCount>& itemCounts);  // callers have made sure that they are held

    // Adds as far as the internal limit allows; the cap that the player knows is not asked.
    static void AddItemWithoutCheck(int itemId, int num, OptionalPosition screenPosition = {});

    static bool CanPurchaseItem(int itemId, int count);             // for the jewel shop
    static std::string ConvertLimitedCount(int itemId, int count);  // "999+" above the cap

    // Other counts from the server, under the same limit.
    static void UpdateData(const Map<int32_t>& items);
};

}  // namespace Olvo
