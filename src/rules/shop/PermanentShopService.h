#pragma once

#include <memory>
#include <vector>

#include "rules/master/KnownItems.h"
#include "rules/shop/ShopService.h"

namespace Olvo {

namespace Constants {
constexpr int PERMANENT_SHOP_BOX_ID = 100;  // holds fixed numbers of each rarity; the other boxes draw them
constexpr int PERMANENT_SHOP_ITEM_IDS[] = {KnownItems::SPADE,        KnownItems::HAMMER,        KnownItems::CROP_BOOST,
                                           KnownItems::ANIMAL_BOOST, KnownItems::FACTORY_BOOST, KnownItems::XP_BOOST};
}  // namespace Constants

// What can be bought at any time and again, at the price of its table.
class PermanentShopService final : public ShopService<Net::Api::ShopPermanentBuyApi> {
public:
    PermanentShopService(PresentType presentType, int targetId, int costCoin, int costJewel);

    // Null without such a row.
    static std::shared_ptr<PermanentShopService> CreatePermanentByBox(int boxId);
    static std::shared_ptr<PermanentShopService> CreatePermanentByItem(int itemId);

    // What the server lets a player buy.
    static std::vector<std::shared_ptr<PermanentShopService>> GetPermanentShopServices();

    bool IsPurchased() const override { return false; }

private:
    Net::Api::ShopPermanentBuyApi CreateRequest() const override;
};

}  // namespace Olvo
