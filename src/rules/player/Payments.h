#pragma once

#include <cstdint>
#include <functional>

#include "rules/player/UiHandler.h"

namespace Olvo {

// The payments that services share.
class Payments {
public:
    // Pays jewels to finish a timer. Returns when that was, 0 when nothing was paid.
    static int64_t ShortenCommon(int64_t endTime);
    static bool HasEnoughJewelToShorten(int64_t endTime);

    // Pays a price that is given in jewels or in coins, then acts. False: not paid, or not yet.
    static bool UseJewelOrCoin(int jewel, int coin, UiHandler::ItemUseType itemUseType, std::function<void()> action);
};

}  // namespace Olvo
