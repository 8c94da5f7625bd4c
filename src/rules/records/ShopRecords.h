#pragma once
// The daily and the limited shops, and the packs that cost money.

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::UserData {

struct DailyShopItem {
    int32_t id = 0;
    int32_t slotId = 0;
    int32_t presentType = 0;
    int32_t targetId = 0;
    int32_t amount = 0;
    bool rewardVideo = false;
    int32_t coinPrice = 0;
    int32_t jewelPrice = 0;  // when there is one, the price in coins does not count
    bool pickup = false;
    int64_t purchasedAt = 0;  // 0: not bought
    FIELDS(DailyShopItem, id, slotId, presentType, targetId, amount, rewardVideo, coinPrice, jewelPrice, pickup,
           purchasedAt)
};

struct DailyShopList {
    int64_t latestId = 0;
    int64_t dailyShopEndTime = 0;  // 0: no list
    List<Rec<DailyShopItem>> dailyShopItems;
    List<Rec<DailyShopItem>> nextDailyShopItems;
    FIELDS(DailyShopList, latestId, dailyShopEndTime, dailyShopItems, nextDailyShopItems)
};

// What a loot box may hold, or the one thing drawn from it.
struct LootBoxItem {
    int32_t presentType = 0;
    int32_t targetId = 0;
    int32_t amount = 0;
    int32_t ratio = 0;  // weight among the contents of a recipe box
    FIELDS(LootBoxItem, presentType, targetId, amount, ratio)
};

struct LimitedShopItem {
    int32_t id = 0;
    Str text;
    Str imageUrl;
    int32_t presentType = 0;
    int32_t targetId = 0;
    int32_t amount = 0;
    int64_t startTime = 0;
    int64_t endTime = 0;
    int32_t priceType = 0;  // 2 jewels, 3 coins, else free
    int32_t price = 0;
    int32_t beforeDiscount = 0;  // negative: none
    bool oneTime = false;
    bool purchased = false;  // sold out only together with oneTime
    List<Rec<LootBoxItem>> lootBoxItems;
    FIELDS(LimitedShopItem, id, text, imageUrl, presentType, targetId, amount, startTime, endTime, priceType, price,
           beforeDiscount, oneTime, purchased, lootBoxItems)
};

struct LimitedShopList {
    int64_t latestId = 0;
    List<Rec<LimitedShopItem>> limitedShopList;
    bool shopSeen = false;
    bool lootBoxSeen = false;
    int64_t nextShopStartTime = 0;
    FIELDS(LimitedShopList, latestId, limitedShopList, shopSeen, lootBoxSeen, nextShopStartTime)
};

// Whether things may be bought with money.
struct IAPActivationData {
    bool enable = false;
    FIELDS(IAPActivationData, enable)
};

struct IAPLimitedShopItem {
    int32_t presentType = 0;
    int32_t targetId = 0;
    int32_t amount = 0;
    int32_t ratio = 0;
    FIELDS(IAPLimitedShopItem, presentType, targetId, amount, ratio)
};

struct IAPLimitedShopData {
    int32_t id = 0;
    Str productId;
    Str title;
    bool oneTime = false;
    Str discountRate;
    int64_t startTime = 0;
    int64_t endTime = 0;
    bool purchased = false;
    List<Rec<IAPLimitedShopItem>> items;
    FIELDS(IAPLimitedShopData, id, productId, title, oneTime, discountRate, startTime, endTime, purchased, items)
};

struct IAPLimitedShopListData {
    int32_t latestId = 0;  // narrower than the other shops' marker
    int64_t nextShopStartTime = 0;
    bool shopSeen = false;
    List<Rec<IAPLimitedShopData>> iapLimitedShopList;
    FIELDS(IAPLimitedShopListData, latestId, nextShopStartTime, shopSeen, iapLimitedShopList)
};

struct IAPPermanentPackData {
    List<Str> purchasedProductIds;
    FIELDS(IAPPermanentPackData, purchasedProductIds)
};

}  // namespace Olvo::UserData
