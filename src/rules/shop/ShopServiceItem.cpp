/*
 * Gives the price of a good and tells whether this client's tables know what an offer contains.
 */
#include "rules/shop/ShopServiceItem.h"

#include <algorithm>

#include "base/Log.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

// Jewels win if both prices are set: 10 jewels and 500 coins give 10 jewels. Without a positive
// price the default ShopPrice is returned.
ShopPrice ShopServiceItem::GetPrice() const {
    if (priceJewel > 0) return {ShopPrice::Currency::JEWEL, priceJewel};
    if (priceCoin > 0) return {ShopPrice::Currency::COIN, priceCoin};
    return {};
}

// Jewels, coins and XP have no table, so their id is not looked at. A kind not listed here, loot
// boxes included, counts as unknown.
static bool HasRow(PresentType type, int id) {
    switch (type) {
        case PresentType::JEWEL_FREE:
        case PresentType::JEWEL_PAID:
        case PresentType::COIN:
        case PresentType::XP: return true;
        case PresentType::ITEM: return MasterDataManager::Item.ContainsKey(id);
        case PresentType::DECO: return MasterDataManager::Deco.ContainsKey(id);
        case PresentType::PROFILE_ICON: return MasterDataManager::ProfileIcon.ContainsKey(id);
        case PresentType::RECIPE: return MasterDataManager::Recipe.ContainsKey(id);
        case PresentType::COSTUME: return MasterDataManager::Costume.ContainsKey(id);
        case PresentType::BOX: return MasterDataManager::Box.ContainsKey(id);
        case PresentType::NICKNAME:
            return std::ranges::any_of(MasterDataManager::Nickname.GetRows(),
                                       [id](const Master::Nickname& row) { return row.id == id; });
        default: return false;
    }
}

// Lets callers leave out an offer they could not show. The amount is tested first, so 0 coins are
// refused although coins need no row.
bool ShopServiceItem::IsKnown(int presentType, int targetId, int amount) {
    if (amount > 0 && HasRow(PresentType(presentType), targetId)) return true;
    Log::Warning("An offer of ", amount, " of the kind ", presentType, " with the id ", targetId, " is skipped");
    return false;
}

}  // namespace Olvo
