#pragma once

#include "base/Event.h"
#include "base/Types.h"
#include "rules/master/KnownItems.h"

namespace Olvo::UserData {
struct SpecialItemStatus;
}

namespace Olvo {

// The boosts that the player starts by using an item.
class SpecialItemService {
public:
    enum class SpecialItemId {
        INCREMENT_CROPS_HAVEST = KnownItems::CROP_BOOST,
        INCREMENT_ANIMAL_ACQUIRE = KnownItems::ANIMAL_BOOST,
        FAST_KITCHEN_PRODUCTION = KnownItems::FACTORY_BOOST,
        INCREMENT_GET_XP = KnownItems::XP_BOOST,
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
