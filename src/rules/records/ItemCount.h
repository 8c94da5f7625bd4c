/*
 * Pairs an item id with an amount; two are equal when both members match.
 */
#pragma once

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo {

struct ItemCount {
    int32_t itemId = 0;
    int32_t count = 0;
    FIELDS(ItemCount, itemId, count)
    bool operator==(const ItemCount&) const = default;
};

}  // namespace Olvo
