#pragma once

#include "base/Event.h"
#include "base/Types.h"

namespace Olvo::UserData {
struct SpecialItemStatus;
}

namespace Olvo {

// The boosts that the player starts by using an item.
class SpecialItemService {
public:
    enum class SpecialItemId {
        INCREMENT_CROPS_HAVEST = 92001,
        INCREMENT_ANIMAL_ACQUIRE = 92002,
        FAST_KITCHEN_PRODUCTION = 92003,
        INCREMENT_GET_XP = 92004,
    };
    static inline Event<int> OnEndSpecialItem;

    using OnUsed = std::function<void(const Rec<UserData::SpecialItemStatus>& status)>;

    // Takes one of the item; the server tells how long it lasts.
    static void UseSpecialItem(int itemId, OnUsed onExcuted = nullptr);

    static bool IsUseItem(SpecialItemId id, int64_t now);
    static float GetTimeLeft(SpecialItemId id);  // seconds
    static void Update(int64_t now);             // once a frame: notices that a boost has ended
};

}  // namespace Olvo
