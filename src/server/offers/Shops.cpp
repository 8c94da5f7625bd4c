#include "server/offers/Shops.h"

#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "server/Texts.h"
#include "server/offers/Calendar.h"

namespace Olvo::Server::Shops {

using UserData::DailyShopItem;
using UserData::LimitedShopItem;
using UserData::LootBoxItem;

static constexpr int IN_JEWELS = 2, IN_COINS = 3;
static constexpr int COSTUME_SHARE = 1;
static constexpr int RECIPE_SHARES[] = {60, 28, 10, 2};  // by rarity

// --- Daily ---

static void Sell(DailyShopItem& good, PresentType type, int id, int amount) {
    good.presentType = int(type);
    good.targetId = id;
    good.amount = amount;
}

// Slots 1 to 8: a gift for a video, crops, products, a recipe, a tool, a boost, a rarer recipe, a quest box.
static void FillSlot(DailyShopItem& good, int slot, int level, Draw& draw) {
    const auto sellItem = [&](int type, int from, int to) {
        const Master::Item& item = *draw.Pick(MakeableItems(level, type));
        Sell(good, PresentType::ITEM, item.id, draw.Range(from, to));
        good.coinPrice = Share(int64_t(item.orderCoin) * good.amount, 1.5);
    };
    const auto sellRecipe = [&](int highestRarity) {
        std::vector<const Master::Recipe*> known;
        for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues())
            if (recipe->unlockLv <= level && recipe->rarity <= highestRarity && recipe->priceCoin > 0)
                known.push_back(recipe);
        if (known.empty()) return sellItem(1, 3, 5);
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

List<Rec<DailyShopItem>> DailyGoods(const Occasion& day) {
    auto goods = List<Rec<DailyShopItem>>::Empty();
    for (const Master::DailySlot* slot : MasterDataManager::DailySlot.GetValues()) {
        Draw draw("daily shop", {day.userId, day.level, slot->id, day.counter});
        auto good = Rec<DailyShopItem>::New();
        good->id = day.counter % 100000 * 100 + slot->id;
        good->slotId = slot->id;
        FillSlot(*good, slot->id, std::max<int>(day.level, slot->unlockLv), draw);
        goods.push_back(good);
    }
    return goods;
}

void TurnDailyShop(UserData::DailyShopList& shop, const Occasion& who, int64_t now) {
    const int32_t today = Calendar::DayOf(now);
    if (shop.latestId != today) {
        shop.latestId = today;
        shop.dailyShopItems = DailyGoods({who.userId, who.level, 0, today});
    }
    shop.dailyShopEndTime = Calendar::StartOfDay(today + 1);
    shop.nextDailyShopItems = DailyGoods({who.userId, who.level, 0, today + 1});
}

// --- Limited ---

static Rec<LimitedShopItem> Offer(int32_t week, int place, const Str& text, Gift gift, int priceType, int price,
                                  int before) {
    auto offer = Rec<LimitedShopItem>::New();
    offer->id = week * 10 + place;
    offer->text = text;
    offer->imageUrl = "";
    offer->presentType = int(gift.type);
    offer->targetId = gift.id;
    offer->amount = gift.amount;
    offer->startTime = Calendar::StartOfWeek(week);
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

void TurnLimitedShop(UserData::LimitedShopList& shop, const List<int32_t>& bought, const Str& lang, int64_t now) {
    const int32_t week = Calendar::WeekOf(now);
    if (shop.latestId != week) shop.shopSeen = shop.lootBoxSeen = false;
    shop.latestId = week;
    shop.nextShopStartTime = Calendar::StartOfWeek(week + 1);

    Draw draw("limited shop", {0, 0, 0, week});
    std::vector<const Master::Deco*> decos;
    for (const Master::Deco* deco : MasterDataManager::Deco.GetValues())
        if (deco->limited && deco->priceCoin > 0) decos.push_back(deco);
    draw.Shuffle(decos);

    auto& offers = shop.limitedShopList = List<Rec<LimitedShopItem>>::Empty();
    const auto text = [&lang](int number) { return Texts::Get(TextOf("server_limited_", number), lang); };
    for (int i = 0; i < 2 && i < int(decos.size()); i++) {
        const Gift deco{PresentType::DECO, decos[size_t(i)]->id, 1};
        if (i == 0) offers.push_back(Offer(week, 1, text(1), deco, IN_COINS, decos[0]->priceCoin, -1));
        else offers.push_back(Offer(week, 2, text(1), deco, IN_JEWELS, 12, 20));
    }
    const int tool = draw.Chance(50) ? KnownItems::SPADE : KnownItems::HAMMER;
    offers.push_back(
        Offer(week, 3, text(2), {PresentType::ITEM, tool, 3}, IN_JEWELS, 6, tool == KnownItems::SPADE ? 9 : 12));
    offers.push_back(
        Offer(week, 4, text(2), {PresentType::ITEM, KnownItems::BOOSTS[draw.Range(0, 3)], 2}, IN_COINS, 600, -1));
    for (size_t i = 2; i < offers.size(); i++) offers[i]->oneTime = true;

    auto recipes = Offer(week, 5, text(3), {PresentType::LOOT_BOX_RECIPE, 1, 1}, IN_JEWELS, 10, -1);
    for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues())
        if (draw.Chance(50) || recipe->rarity == 4)
            Fill(recipes->lootBoxItems, PresentType::RECIPE, recipe->id, RECIPE_SHARES[recipe->rarity - 1]);
    offers.push_back(recipes);
    auto costumes = Offer(week, 6, text(4), {PresentType::LOOT_BOX_COSTUME, 1, 1}, IN_JEWELS, 25, -1);
    for (const Master::Costume* costume : MasterDataManager::Costume.GetValues())
        if (costume->groupId != 1) Fill(costumes->lootBoxItems, PresentType::COSTUME, costume->id, COSTUME_SHARE);
    offers.push_back(costumes);

    for (const auto& offer : offers)
        offer->purchased = offer->oneTime && std::find(bought.begin(), bought.end(), offer->id) != bought.end();
}

// --- For money ---

void TurnLimitedPacks(UserData::IAPLimitedShopListData& shop, const List<int32_t>& bought, const Str& lang,
                      int64_t now) {
    const int32_t week = Calendar::WeekOf(now);
    if (shop.latestId != week) shop.shopSeen = false;
    shop.latestId = week;
    shop.nextShopStartTime = Calendar::StartOfWeek(week + 1);
    shop.iapLimitedShopList = List<Rec<UserData::IAPLimitedShopData>>::Empty();
    for (const Master::Jewel* product : MasterDataManager::Jewel.GetValues()) {
        if (!product->shop || product->type != Master::JewelShopManager::TYPE_LIMITED) continue;
        auto pack = Rec<UserData::IAPLimitedShopData>::New();
        pack->id = week * 10 + product->id % 10;
        pack->productId = product->productId;
        pack->title = Texts::Get(TextOf("product_name_", product->id), lang);
        pack->oneTime = true;
        pack->discountRate = Texts::Get(TextOf("jewel_discount_", product->id), lang);
        pack->startTime = Calendar::StartOfWeek(week);
        pack->endTime = Calendar::StartOfWeek(week + 1);
        pack->purchased = std::find(bought.begin(), bought.end(), pack->id) != bought.end();
        pack->items = List<Rec<UserData::IAPLimitedShopItem>>::Empty();
        const Gift gifts[] = {{PresentType::JEWEL_PAID, 0, product->jewel},
                              {PresentType::JEWEL_FREE, 0, product->exJewel},
                              {PresentType::COIN, 0, product->coin},
                              {PresentType::ITEM, KnownItems::HAMMER, product->hammer}};
        for (const Gift& gift : gifts)
            if (gift.amount > 0)
                pack->items.push_back(Rec<UserData::IAPLimitedShopItem>::New(
                    UserData::IAPLimitedShopItem{int(gift.type), gift.id, gift.amount, 0}));
        shop.iapLimitedShopList.push_back(pack);
    }
}

}  // namespace Olvo::Server::Shops
