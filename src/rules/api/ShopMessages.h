/*
 * Messages that list and buy goods of the daily, limited and permanent shops. Daily and limited
 * goods come from a show request and are bought by their own id, while permanent goods are bought
 * by a presentType and a targetId. The three purchases share one reply type, so the contents of a
 * box are read in the same way whichever shop sold it.
 */
#pragma once
// The shops that take coins and jewels.

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/Amounts.h"
#include "rules/records/ShopRecords.h"

namespace Olvo::Net::Api {

// The reply itself becomes the list.
struct ShopDailyShowApiResponse : UserData::DailyShopList {
    using Base = UserData::DailyShopList;
    // The base is DailyShopList and not SessionResponse, so the session is added as a field.
    Rec<SessionData> session;
    FIELDS(ShopDailyShowApiResponse, session)
};

struct ShopLimitedShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    // Wrapped in a field, unlike the daily reply, so the two lists are reached in different ways.
    Rec<UserData::LimitedShopList> limitedShopData;
    FIELDS(ShopLimitedShowApiResponse, limitedShopData)
};

struct ShopBuyApiResponse : SessionResponse {
    using Base = SessionResponse;
    // A box can give several entries, hence a list; a loot box gives one drawn item, hence the
    // single record below.
    List<Rec<RecipeCount>> boxItems;         // of a bought box
    Rec<UserData::LootBoxItem> lootBoxItem;  // drawn from a loot box
    FIELDS(ShopBuyApiResponse, boxItems, lootBoxItem)
};

struct ShopDailyShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = ShopDailyShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/shop/daily/show"};
    int64_t getAt = 0;
    FIELDS(ShopDailyShowApi, getAt)
};

struct ShopDailyBuyApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = ShopBuyApiResponse;
    static constexpr ApiPath PATH{"api/v1/shop/daily/buy"};
    int32_t dailyShopId = 0;
    int64_t purchasedAt = 0;
    FIELDS(ShopDailyBuyApi, dailyShopId, purchasedAt)
};

struct ShopLimitedShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = ShopLimitedShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/shop/limited/show"};
    int64_t getAt = 0;
    FIELDS(ShopLimitedShowApi, getAt)
};

struct ShopLimitedBuyApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = ShopBuyApiResponse;
    static constexpr ApiPath PATH{"api/v1/shop/limited/buy"};
    int32_t limitedShopId = 0;
    int64_t purchasedAt = 0;
    FIELDS(ShopLimitedBuyApi, limitedShopId, purchasedAt)
};

struct ShopLimitedCheckApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/shop/limited/check"};
    // The default 0 is neither of these, so the sender has to choose.
    int32_t type = 0;  // 1 the limited goods were seen, 2 the loot boxes
    int64_t checkedAt = 0;
    FIELDS(ShopLimitedCheckApi, type, checkedAt)
};

struct ShopPermanentBuyApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = ShopBuyApiResponse;
    static constexpr ApiPath PATH{"api/v1/shop/permanent/buy"};
    // Goes with targetId: permanent goods are named by this pair, not by one shop id as in the
    // other two purchases.
    int32_t presentType = 0;
    int32_t targetId = 0;
    int64_t purchasedAt = 0;
    FIELDS(ShopPermanentBuyApi, presentType, targetId, purchasedAt)
};

}  // namespace Olvo::Net::Api
