#pragma once
// The small records of prices, rewards and messages.

#include "rules/records/ItemCount.h"

namespace Olvo {

struct RecipeCount {
    int32_t recipeId = 0;
    int32_t amount = 0;
    FIELDS(RecipeCount, recipeId, amount)
};

struct PresentData {
    int32_t presentType = 0;  // a PresentType
    int32_t presentCode = 0;  // id of the thing within its kind
    int32_t presentAmount = 0;
    FIELDS(PresentData, presentType, presentCode, presentAmount)
};

}  // namespace Olvo

namespace Olvo::UserData {

// A reward box that was opened, with what it gave.
struct BoxData {
    int32_t boxId = 0;
    List<Rec<RecipeCount>> boxItems;
    FIELDS(BoxData, boxId, boxItems)
};

}  // namespace Olvo::UserData
