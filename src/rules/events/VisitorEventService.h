#pragma once

#include "base/Event.h"
#include "base/Types.h"
#include "rules/player/ScreenPosition.h"

namespace Olvo::Master {
struct Item;
}

namespace Olvo {

// The ranked event in which collected products earn points.
class VisitorEventService {
public:
    static inline Event<int, OptionalPosition> OnPointChanged;  // earned
    static inline Event<int> OnEventStart;                      // the player has joined an event of this type

    static bool IsStatedEvent(int64_t now);  // joined, and running at that time
    static int GetFacilityXpMultiplier(int decoId);

    // What the listed costumes and decorations that the player owns add to each product's points.
    static int GetPointBonusPercent();
    static int GetItemVisitorBonusPoint(const Master::Item& item, int pointBonusPercent);

    // Counts a collected product. Returns its points.
    static int TakeItem(const Master::Item& item, int pointBonusPercent, OptionalPosition screenPosition);
};

}  // namespace Olvo
