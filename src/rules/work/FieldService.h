#pragma once

#include <functional>

#include "rules/player/ScreenPosition.h"

namespace Olvo {

// Crops on the fields: a field without one is empty, with one it grows until its end time, then it is ripe.
class FieldService {
public:
    // False: the player is asked first whether to pay the missing coins in jewels.
    static bool Plant(int facilityId, int cropId, std::function<void()> onExecute = nullptr);

    static bool Harvest(int facilityId, OptionalPosition screenPosition = {});  // false: there is no room
    static bool ShortenGrowth(int facilityId);                                  // for jewels
    static void StartTutorialCrop(int facilityId, float seconds);
};

}  // namespace Olvo
