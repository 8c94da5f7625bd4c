/*
 * Turns one timed offer into a shop good with a price, a purchase request and, for loot boxes, a
 * step that hands the drawn content to the opening.
 */
#include "rules/shop/LimitedShopService.h"

#include <algorithm>

#include "rules/collections/CostumeListService.h"
#include "rules/shop/LimitedShopListService.h"

namespace Olvo {

// The price goes to the one currency that priceType names: type 3 with price 500 gives 500 coins
// and 0 jewels. Another type leaves both at 0.
LimitedShopService::LimitedShopService(Rec<UserData::LimitedShopItem> offer)
    : ShopService({.presentType = PresentType(offer->presentType),
                   .targetId = offer->targetId,
                   .amount = offer->amount,
                   .priceCoin = offer->priceType == PRICE_IN_COINS ? offer->price : 0,
                   .priceJewel = offer->priceType == PRICE_IN_JEWELS ? offer->price : 0}),
      item(offer) {}

Net::Api::ShopLimitedBuyApi LimitedShopService::CreateRequest() const {
    Net::Api::ShopLimitedBuyApi api;
    api.limitedShopId = item->id;
    return api;
}

bool LootBoxLimitedShopService::IsPurchased() const {
    const auto isOwned = [](const auto& content) { return CostumeListService::HasCostume(content->targetId); };
    return LimitedShopService::IsPurchased() || (GetShopItem().presentType == PresentType::LOOT_BOX_COSTUME &&
                                                 std::ranges::all_of(item->lootBoxItems, isOwned));
}

// What was drawn is known only from the reply. A content without a row in the tables never reaches
// the hook, nor does anything while no one has set it.
void LootBoxLimitedShopService::OnBuySucceeded(const Net::Api::ShopBuyApiResponse& reply, int64_t purchasedAt) {
    const UserData::LootBoxItem drawn = *reply.lootBoxItem;
    if (LimitedShopListService::OnLootBoxReceived &&
        ShopServiceItem::IsKnown(drawn.presentType, drawn.targetId, drawn.amount))
        LimitedShopListService::OnLootBoxReceived(drawn, purchasedAt);
}

}  // namespace Olvo
