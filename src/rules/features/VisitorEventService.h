#pragma once

#include "base/Types.h"

namespace Olvo {

// The ranked event in which collected products earn points.
class VisitorEventService {
public:
    static bool IsStatedEvent(int64_t now);                 // joined, and running at that time
    static int GetFacilityXpMultiplier(int decoId);
};

}  // namespace Olvo
