#pragma once

#include "rules/orders/OrderService.h"

namespace Olvo {

// The neighbour whose face stands on an order: one of the five who live here from the start. It follows from what is
// asked for, so that it stays from login to login.
inline int CustomerOf(const OrderService& order) {
    constexpr unsigned MAIN_CHARACTERS = 5;
    auto mix = unsigned(order.GetOrderId());
    for (const Rec<ItemCount>& item : order.GetIngredients()) mix = mix * 31 + unsigned(item->itemId) * 7 + item->count;
    return int(mix % MAIN_CHARACTERS) + 1;
}

}  // namespace Olvo
