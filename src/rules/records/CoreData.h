#pragma once

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::UserData {

// The player's core numbers.
struct CoreData {
    int32_t userId = 0;
    int32_t lv = 0;
    int32_t xp = 0;  // towards the next level; at the highest one the pool
    Str name;
    Str nameLang;  // name of the Lang in which the farm name was set
    int32_t coin = 0;
    int32_t jewelPaid = 0;
    int32_t jewelFree = 0;
    int32_t icon = 0;
    int32_t nickname = 0;
    bool isFarmPrivate = false;
    int32_t warehouseId = 0;
    FIELDS(CoreData, userId, lv, xp, name, nameLang, coin, jewelPaid, jewelFree, icon, nickname, isFarmPrivate,
           warehouseId)
};

}  // namespace Olvo::UserData
