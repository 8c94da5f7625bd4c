#pragma once

#include <functional>

#include "rules/shop/ShopServiceItem.h"

namespace Olvo {

class LootBoxLimitedShopService;

// What the detail button of a shop's card opens.
class ShopDetailPopups {
public:
    static std::function<void()> For(
        const ShopServiceItem& item);  // empty for a kind of which there is nothing to tell

    static void ShowItemInfoPopup(int itemId);
    static void ShowBoxInfoPopup(int boxId);
    static void ShowDecoInfoPopup(int decoId);
    static void ShowLootBoxItemPopup(const LootBoxLimitedShopService& lootBox);
};

}  // namespace Olvo
