#pragma once

#include "rules/records/ShopRecords.h"
#include "server/offers/Draw.h"

namespace Olvo::Server::Shops {

// The goods of one day. The counter of the occasion is the day.
List<Rec<UserData::DailyShopItem>> DailyGoods(const Occasion& day);

// Today's and tomorrow's list; what was bought today stays bought.
void TurnDailyShop(UserData::DailyShopList& shop, const Occasion& who, int64_t now);

// The week's offers and loot boxes. `bought` are the offers that are sold once.
void TurnLimitedShop(UserData::LimitedShopList& shop, const List<int32_t>& bought, const Str& lang, int64_t now);

// The week's packs for money.
void TurnLimitedPacks(UserData::IAPLimitedShopListData& shop, const List<int32_t>& bought, const Str& lang,
                      int64_t now);

}  // namespace Olvo::Server::Shops
