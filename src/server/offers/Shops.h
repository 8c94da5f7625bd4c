#pragma once

#include "rules/records/ShopRecords.h"
#include "server/offers/Draw.h"

namespace Olvo::Master {
struct Jewel;
}

namespace Olvo::Server::Shops {

// The goods of one day. The counter of the occasion is the day.
List<Rec<UserData::DailyShopItem>> DailyGoods(const Occasion& day);

// Today's and tomorrow's list. What was bought today stays bought, and what was announced comes.
void TurnDailyShop(UserData::DailyShopList& shop, const Occasion& who, int64_t now);

// The week's offers and loot boxes. `bought` are the offers that are sold once.
void TurnLimitedShop(UserData::LimitedShopList& shop, const List<int32_t>& bought, const Str& lang, int64_t now);

// When the list is sent: the notice site has another address in each run.
void PointToBanners(UserData::LimitedShopList& shop, const std::string& site);

Rec<UserData::IAPLimitedShopData> LimitedPack(const Master::Jewel& product, int32_t week, const Str& lang);

// The packs for money take turns, one a week: when its time is up, it is gone.
void TurnLimitedPacks(UserData::IAPLimitedShopListData& shop, const List<int32_t>& bought, const Str& lang,
                      int64_t now);

}  // namespace Olvo::Server::Shops
