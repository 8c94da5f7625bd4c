/*
 * Builds the goods that are on sale at any time from their table rows and names them to the server
 * when they are bought.
 */
#include "rules/shop/PermanentShopService.h"

#include "rules/master/MasterDataManager.h"

namespace Olvo {

PermanentShopService::PermanentShopService(PresentType presentType, int targetId, int costCoin, int costJewel)
    : ShopService({.presentType = presentType, .targetId = targetId, .priceCoin = costCoin, .priceJewel = costJewel}) {}

std::shared_ptr<PermanentShopService> PermanentShopService::CreatePermanentByBox(int boxId) {
    const Master::Box* box = MasterDataManager::Box.FindById(boxId);
    return box ? std::make_shared<PermanentShopService>(PresentType::BOX, boxId, box->coin, box->jewel) : nullptr;
}

// The coin price is fixed at 0, so an item is sold for jewels alone.
std::shared_ptr<PermanentShopService> PermanentShopService::CreatePermanentByItem(int itemId) {
    const Master::Item* item = MasterDataManager::Item.FindById(itemId);
    return item ? std::make_shared<PermanentShopService>(PresentType::ITEM, itemId, 0, item->jewel) : nullptr;
}

std::vector<std::shared_ptr<PermanentShopService>> PermanentShopService::GetPermanentShopServices() {
    std::vector services{CreatePermanentByBox(Constants::PERMANENT_SHOP_BOX_ID)};
    for (int itemId : Constants::PERMANENT_SHOP_ITEM_IDS) services.push_back(CreatePermanentByItem(itemId));
    // A missing row gives a null service; it is removed here, so callers can use each entry
    // unchecked. With all rows present the box comes first, then the items in the order of the
    // constant.
    std::erase(services, nullptr);
    return services;
}

// These goods carry no offer id, so kind and target together name them. ShopService adds the time
// and the status afterwards.
Net::Api::ShopPermanentBuyApi PermanentShopService::CreateRequest() const {
    Net::Api::ShopPermanentBuyApi api;
    api.presentType = int(GetShopItem().presentType);
    api.targetId = GetShopItem().targetId;
    return api;
}

}  // namespace Olvo
