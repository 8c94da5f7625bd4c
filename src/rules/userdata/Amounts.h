#pragma once
// The small records of prices, rewards and messages.

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::UserData {

struct ItemCount {
    int32_t itemId = 0;
    int32_t count = 0;
    FIELDS(ItemCount, itemId, count)
};

struct RecipeCount {
    int32_t recipeId = 0;
    int32_t amount = 0;
    FIELDS(RecipeCount, recipeId, amount)
};

struct PresentData {
    int32_t presentType = 0;        // a PresentType
    int32_t presentCode = 0;        // id of the thing within its kind
    int32_t presentAmount = 0;
    FIELDS(PresentData, presentType, presentCode, presentAmount)
};

// A reward box that was opened, with what it gave.
struct BoxData {
    int32_t boxId = 0;
    List<Rec<RecipeCount>> boxItems;
    FIELDS(BoxData, boxId, boxItems)
};

}  // namespace Olvo::UserData
