/*
 * Stocks the daily shop, the weekly limited shop and the weekly pack for money. The Turn functions
 * bring a stored shop up to the current time and may be called again within the same period. Daily
 * goods are drawn per player and kept for the day, while the limited offers are rebuilt at each
 * call from a seed that holds only the week. Purchases are therefore recognised by offer ids,
 * which are made from the week and a place. PointToBanners adds the image addresses afterwards.
 */
#include "server/offers/Shops.h"

#include <algorithm>

#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/shop/LimitedShopService.h"
#include "server/Texts.h"
#include "server/offers/Calendar.h"

namespace Olvo::Server::Shops {

using UserData::DailyShopItem;
using UserData::LimitedShopItem;
using UserData::LootBoxItem;

static constexpr int IN_JEWELS = LimitedShopService::PRICE_IN_JEWELS, IN_COINS = LimitedShopService::PRICE_IN_COINS;
static constexpr int NO_OLD_PRICE = -1;
static constexpr int NO_RECIPE = 5;  // times the price of making a thing
static constexpr size_t COSTUMES_A_WEEK = 5;
// The share goes to each recipe, not to the rarity as a whole. Two common recipes and one of
// rarity 3 weigh 60 + 60 + 10, so the rare one comes 10 times in 130.
static constexpr int RECIPE_SHARES[] = {60, 28, 10, 2};  // by rarity

// --- Daily ---

static void Sell(DailyShopItem& good, PresentType type, int id, int amount) {
    good.presentType = int(type);
    good.targetId = id;
    good.amount = amount;
}

// Slots 1 to 8: a gift for a video, crops, products, a recipe, a tool, a boost, a rarer recipe, a quest box.
static void FillSlot(DailyShopItem& good, int slot, int level, Draw& draw) {
    // Half as much again as an order's base value: 6 items at 10 coins cost 90. At least one item
    // of the type must be open at this level for Pick.
    const auto sellItem = [&](int type, int from, int to) {
        const Master::Item& item = *draw.Pick(MakeableItems(level, type));
        Sell(good, PresentType::ITEM, item.id, draw.Range(from, to));
        good.coinPrice = Share(int64_t(item.orderCoin) * good.amount, 1.5);
    };
    // Without a recipe that fits, the slot sells 3 to 5 of a crop instead of staying empty.
    const auto sellRecipe = [&](int highestRarity) {
        std::vector<const Master::Recipe*> known;
        for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues())
            if (recipe->unlockLv <= level && recipe->rarity <= highestRarity && recipe->priceCoin > 0)
                known.push_back(recipe);
        if (known.empty()) return sellItem(1, 3, 5);
        // Rarest first, and in the order of the table among equals, so that the same seed finds
        // the same recipe. Of rarities 3, 3, 2, 2, 2, 1 the first four remain. For the plain slot
        // all are kept.
        std::stable_sort(known.begin(), known.end(), [](auto* a, auto* b) { return a->rarity > b->rarity; });
        const size_t rarest = highestRarity > 1 ? std::min<size_t>(known.size(), 4) : known.size();
        known.resize(rarest);
        const Master::Recipe& recipe = *draw.Pick(known);
        Sell(good, PresentType::RECIPE, recipe.id, 1);
        good.coinPrice = recipe.priceCoin;
    };
    switch (slot) {
        case 1:
            good.rewardVideo = true;
            // At level 10 the coins are 20 + 50 = 70.
            if (draw.Chance(70)) Sell(good, PresentType::COIN, 0, 20 + 5 * level);
            else Sell(good, PresentType::JEWEL_FREE, 0, 1);
            break;
        case 2: sellItem(1, 5, 10); break;
        case 3: sellItem(2, 2, 4); break;
        case 4: sellRecipe(1); break;
        case 5:
            Sell(good, PresentType::ITEM, draw.Chance(50) ? KnownItems::SPADE : KnownItems::HAMMER, 1);
            good.coinPrice = 150 + 20 * level;
            break;
        case 6:
            Sell(good, PresentType::ITEM, KnownItems::BOOSTS[draw.Range(0, 3)], 1);
            good.jewelPrice = 4;
            break;
        case 7:
            sellRecipe(3);
            good.pickup = true;
            break;
        default:
            Sell(good, PresentType::BOX, draw.Range(2, 4), 1);
            if (const Master::Box* box = MasterDataManager::Box.FindById(good.targetId))
                good.jewelPrice = box->jewel * 4 / 5;
            good.pickup = true;
    }
}

// The slot of `day` is ignored, its counter is the day's number.
List<Rec<DailyShopItem>> DailyGoods(const Occasion& day) {
    auto goods = List<Rec<DailyShopItem>>::Empty();
    for (const Master::DailySlot* slot : MasterDataManager::DailySlot.GetValues()) {
        // Each slot has its own dice, so a change in how one is filled leaves the others as they
        // were.
        Draw draw("daily shop", {day.userId, day.level, slot->id, day.counter});
        auto good = Rec<DailyShopItem>::New();
        // Day 20500 and slot 7 make 2050007. The remainder keeps the number small enough for an
        // int, and slot ids must stay below 100.
        good->id = day.counter % 100000 * 100 + slot->id;
        good->slotId = slot->id;
        // A slot that is still locked shows goods for the level that opens it.
        FillSlot(*good, slot->id, std::max<int>(day.level, slot->unlockLv), draw);
        goods.push_back(good);
    }
    return goods;
}

// Does nothing to today's goods when the stored end is already today's, so prices and purchases
// hold until midnight.
void TurnDailyShop(UserData::DailyShopList& shop, const Occasion& who, int64_t now) {
    const int32_t today = Calendar::DayOf(now);
    const int64_t end = Calendar::StartOfDay(today + 1);
    if (shop.dailyShopEndTime != end) {
        // Empties the preview as it takes it, so that the last line draws a new one for tomorrow.
        const auto announced = std::exchange(shop.nextDailyShopItems, {});
        // The preview is for the day right after the stored one. It is used as shown, even if the
        // player has risen a level since; after a longer absence it is out of date and today's
        // goods are drawn afresh.
        const bool isAnnounced = shop.dailyShopEndTime + Calendar::DAY == end && !announced.empty();
        shop.dailyShopItems = isAnnounced ? announced : DailyGoods({who.userId, who.level, 0, today});
    }
    shop.latestId = today;
    shop.dailyShopEndTime = end;
    if (shop.nextDailyShopItems.empty()) shop.nextDailyShopItems = DailyGoods({who.userId, who.level, 0, today + 1});
}

// --- Limited ---

static Rec<LimitedShopItem> Offer(int32_t week, int place, Gift gift, int priceType, int price,
                                  int before = NO_OLD_PRICE) {
    auto offer = Rec<LimitedShopItem>::New();
    // Week 2900 and place 3 make 29003. Places must stay below 10 and keep their meaning, since
    // past purchases are found by this number.
    offer->id = week * 10 + place;
    offer->text = "";
    offer->imageUrl = "";
    offer->presentType = int(gift.type);
    offer->targetId = gift.id;
    offer->amount = gift.amount;
    offer->startTime = Calendar::StartOfWeek(week);
    // The first moment of the next week, not the last of this one as in the events.
    offer->endTime = Calendar::StartOfWeek(week + 1);
    offer->priceType = priceType;
    offer->price = price;
    offer->beforeDiscount = before;
    offer->lootBoxItems = List<Rec<LootBoxItem>>::Empty();
    return offer;
}

static void Fill(List<Rec<LootBoxItem>>& box, PresentType type, int id, int share) {
    box.push_back(Rec<LootBoxItem>::New(LootBoxItem{int(type), id, 1, share}));
}

static Rec<LimitedShopItem> RecipeDraw(int32_t week, const Str& lang, Draw& draw) {
    auto offer = Offer(week, 5, {PresentType::LOOT_BOX_RECIPE, 1, 1}, IN_JEWELS, 10);
    offer->text = Texts::Get("server_limited_3", lang);
    // The chance is rolled first on purpose of order: each recipe uses up one roll, even those of
    // rarity 4, which are in every week. With the test for rarity in front, the later rolls would
    // shift.
    for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues())
        if (draw.Chance(50) || recipe->rarity == 4)
            Fill(offer->lootBoxItems, PresentType::RECIPE, recipe->id, RECIPE_SHARES[recipe->rarity - 1]);
    return offer;
}

static Rec<LimitedShopItem> CostumeDraw(int32_t week, const Str& lang, Draw& draw) {
    auto offer = Offer(week, 6, {PresentType::LOOT_BOX_COSTUME, 1, 1}, IN_JEWELS, 25);
    offer->text = Texts::Get("server_limited_4", lang);
    std::vector<int> costumes;
    for (const Master::Costume* costume : MasterDataManager::Costume.GetValues())
        if (costume->groupId != 1) costumes.push_back(costume->id);
    // Shuffled and cut to at most five, all of equal weight. What a player already owns is sorted
    // out only at the draw, since this list is the same for everyone.
    draw.Shuffle(costumes);
    costumes.resize(std::min(costumes.size(), COSTUMES_A_WEEK));
    for (int id : costumes) Fill(offer->lootBoxItems, PresentType::COSTUME, id, 1);
    return offer;
}

// An old price is what the same goods cost on the permanent shelf.
static Rec<LimitedShopItem> ToolBargain(int32_t week, Draw& draw) {
    const Gift tools{PresentType::ITEM, draw.Chance(50) ? KnownItems::SPADE : KnownItems::HAMMER, 3};
    const Master::Item* tool = MasterDataManager::Item.FindById(tools.id);
    // A tool at 4 jewels gives an old price of 12 for three.
    return Offer(week, 3, tools, IN_JEWELS, 6, tool ? tool->jewel * tools.amount : NO_OLD_PRICE);
}

// Every third week a bench, a swing or a hammock, on which the neighbours sit, takes the place of a rarity.
static const Master::Deco* SeatOf(int32_t week) {
    std::vector<const Master::Deco*> seats;
    for (const Master::Deco* deco : MasterDataManager::Deco.GetValues())
        if (!deco->linkChara.empty() && deco->recipeNum == 1) seats.push_back(deco);
    // Counts by week / 3, since the week itself is a multiple of 3 here and with three seats would
    // hit the same one each time. With four seats, week 2901 gives 967 % 4 = 3, the fourth.
    return week % 3 || seats.empty() ? nullptr : seats[size_t(week / 3) % seats.size()];
}

// The seen flags fall only when the week changes; the offers are built anew at every call, without
// their banners.
void TurnLimitedShop(UserData::LimitedShopList& shop, const List<int32_t>& bought, const Str& lang, int64_t now) {
    const int32_t week = Calendar::WeekOf(now);
    if (shop.latestId != week) shop.shopSeen = shop.lootBoxSeen = false;
    shop.latestId = week;
    shop.nextShopStartTime = Calendar::StartOfWeek(week + 1);

    // All offers share these dice one after another. An added, dropped or moved roll changes
    // everything drawn after it, even in the middle of a week.
    Draw draw("limited shop", {0, 0, 0, week});
    std::vector<const Master::Deco*> decos;
    for (const Master::Deco* deco : MasterDataManager::Deco.GetValues())
        if (deco->limited && deco->priceCoin > 0) decos.push_back(deco);
    draw.Shuffle(decos);

    auto& offers = shop.limitedShopList = List<Rec<LimitedShopItem>>::Empty();
    // Places 1 and 2 need two different decorations. With fewer, both are left out and the other
    // places keep their ids.
    if (decos.size() >= 2) {
        offers.push_back(Offer(week, 1, {PresentType::DECO, decos[0]->id, 1}, IN_COINS, decos[0]->priceCoin));
        if (const Master::Deco* seat = SeatOf(week))
            offers.push_back(Offer(week, 2, {PresentType::DECO, seat->id, 1}, IN_COINS, seat->priceCoin * NO_RECIPE));
        else offers.push_back(Offer(week, 2, {PresentType::DECO, decos[1]->id, 1}, IN_JEWELS, 10));
    }
    offers.push_back(ToolBargain(week, draw));
    offers.back()->oneTime = true;
    offers.push_back(Offer(week, 4, {PresentType::ITEM, KnownItems::BOOSTS[draw.Range(0, 3)], 2}, IN_COINS, 600));
    offers.back()->oneTime = true;
    offers.push_back(RecipeDraw(week, lang, draw));
    offers.push_back(CostumeDraw(week, lang, draw));

    // Offers that can be bought repeatedly are never marked as purchased.
    for (const auto& offer : offers)
        offer->purchased = offer->oneTime && std::find(bought.begin(), bought.end(), offer->id) != bought.end();
}

// Must run after each TurnLimitedShop, which leaves the image addresses empty.
void PointToBanners(UserData::LimitedShopList& shop, const std::string& site) {
    for (const auto& offer : shop.limitedShopList) {
        if (offer->presentType == int(PresentType::LOOT_BOX_RECIPE)) offer->imageUrl = site + "/misc/shop/recipes.png";
        if (offer->presentType == int(PresentType::LOOT_BOX_COSTUME))
            offer->imageUrl = site + "/misc/shop/costumes.png";
    }
}

// --- For money ---

Rec<UserData::IAPLimitedShopData> LimitedPack(const Master::Jewel& product, int32_t week, const Str& lang) {
    auto pack = Rec<UserData::IAPLimitedShopData>::New();
    // Only the last digit of the product goes in, so products sold in the same week must differ in
    // it. These ids can equal those of the limited shop.
    pack->id = week * 10 + product.id % 10;
    pack->productId = product.productId;
    pack->title = Texts::Get(TextOf("product_name_", product.id), lang);
    pack->oneTime = true;
    pack->discountRate = Texts::Get(TextOf("jewel_discount_", product.id), lang);
    pack->startTime = Calendar::StartOfWeek(week);
    pack->endTime = Calendar::StartOfWeek(week + 1);
    pack->items = List<Rec<UserData::IAPLimitedShopItem>>::Empty();
    const Gift gifts[] = {{PresentType::JEWEL_PAID, 0, product.jewel},
                          {PresentType::JEWEL_FREE, 0, product.exJewel},
                          {PresentType::COIN, 0, product.coin},
                          {PresentType::ITEM, KnownItems::HAMMER, product.hammer}};
    // Parts that the product doesn't contain have the amount 0 and aren't listed.
    for (const Gift& gift : gifts)
        if (gift.amount > 0)
            pack->items.push_back(Rec<UserData::IAPLimitedShopItem>::New(
                UserData::IAPLimitedShopItem{int(gift.type), gift.id, gift.amount, 0}));
    return pack;
}

// One product a week, in turn: of three, week 2900 sells the third, as 2900 % 3 = 2. `bought` must
// hold ids of packs alone, because the offers of the limited shop use the same range. Without
// products the list stays empty.
void TurnLimitedPacks(UserData::IAPLimitedShopListData& shop, const List<int32_t>& bought, const Str& lang,
                      int64_t now) {
    const int32_t week = Calendar::WeekOf(now);
    if (shop.latestId != week) shop.shopSeen = false;
    shop.latestId = week;
    shop.nextShopStartTime = Calendar::StartOfWeek(week + 1);
    shop.iapLimitedShopList = List<Rec<UserData::IAPLimitedShopData>>::Empty();
    std::vector<const Master::Jewel*> products;
    for (const Master::Jewel* product : MasterDataManager::Jewel.GetValues())
        if (product->shop && product->type == Master::JewelShopManager::TYPE_LIMITED) products.push_back(product);
    if (products.empty()) return;
    const auto pack = LimitedPack(*products[size_t(week) % products.size()], week, lang);
    pack->purchased = bought.Has(pack->id);
    shop.iapLimitedShopList.push_back(pack);
}

}  // namespace Olvo::Server::Shops
