#pragma once

#include "rules/records/PresentType.h"

namespace Olvo {

// The one price of an offer: the button shows it, the question names it, and it is what is paid.
struct ShopPrice {
    enum class Currency { FREE, JEWEL, COIN };
    Currency currency = Currency::FREE;
    int amount = 0;

    int In(Currency asked) const { return currency == asked ? amount : 0; }
};

// What an offer sells.
struct ShopServiceItem {
    PresentType presentType = PresentType::ITEM;
    int targetId = 0;
    int amount = 1;
    bool isRewardVideo = false;  // it is had for a video
    int priceCoin = 0;
    int priceJewel = 0;

    ShopPrice GetPrice() const;  // jewels, else coins, else nothing

    // Whether this version can hand out such a thing; warns when it can't. The server may know more than we do.
    static bool IsKnown(int presentType, int targetId, int amount);
};

}  // namespace Olvo
