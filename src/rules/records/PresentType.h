#pragma once

#include <functional>

namespace Olvo {

// Every kind of thing that can be granted. Records hold it as a plain number.
enum class PresentType {
    JEWEL_FREE = 101,
    COIN = 102,
    XP = 103,
    JEWEL_PAID = 104,
    ITEM = 201,
    DECO = 202,
    PROFILE_ICON = 203,
    RECIPE = 204,
    NICKNAME = 205,
    COSTUME = 206,
    BOX = 207,
    LOOT_BOX_RECIPE = 301,
    LOOT_BOX_COSTUME = 302,
};

// Told what was really received: a duplicate or a surplus turns into something else.
using OnReceivedPresentData = std::function<void(PresentType type, int targetId, int amount)>;

}  // namespace Olvo
