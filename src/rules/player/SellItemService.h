#pragma once

#include "rules/player/ScreenPosition.h"

namespace Olvo::Master {
struct Item;
}

namespace Olvo {

// Sells one kind of item from the warehouse: products for coins, special items for train coupons.
class SellItemService {
public:
    explicit SellItemService(const Master::Item& item);

    int GetItemId() const;
    int ConvertToExchangeItemNum(int sellItemNum) const;
    bool SellItem(int sellItemNum, OptionalPosition screenPosition = {}) const;  // false: no room for the coupons

private:
    const Master::Item& item;
    int couponItemId = 0;
    int price = 0;  // of one
};

}  // namespace Olvo
