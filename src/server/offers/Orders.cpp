/*
 * Builds the notes of the order board: a few different items in small amounts, paid by the sum of
 * their values. The level sets how many notes there are and how many kinds one may ask for.
 */
#include "server/offers/Orders.h"

#include <algorithm>

#include "rules/master/MasterDataManager.h"

namespace Olvo::Server::Orders {

static constexpr int CROP = 1;  // of the types of items
static constexpr double COIN_FACTOR = 2;
static constexpr double XP_FACTOR = 1.5;

// An unknown level, such as one past the end of the table, gets all 8.
int SlotCount(int level) {
    const Master::Level* row = MasterDataManager::Level.FindById(level);
    return row ? std::clamp(int(row->orderStoreNum), 1, 8) : 8;
}

UserData::OrderData Make(const Occasion& occasion, Goods goods) {
    Draw draw("order", occasion);
    std::vector<const Master::Item*> items = MakeableItems(occasion.level, goods == Goods::CROPS ? CROP : 0);
    // Taking the first few of a shuffled list keeps an item from being asked for twice. A short
    // list gives a shorter order.
    draw.Shuffle(items);
    const Master::Level* level = MasterDataManager::Level.FindById(occasion.level);
    const int kinds =
        level ? draw.Range(std::max(1, int(level->orderItemMin)), std::max(1, int(level->orderItemMax))) : 1;

    UserData::OrderData order;
    order.orderId = occasion.slot;
    order.ingredients = List<Rec<ItemCount>>::Empty();
    int64_t coin = 0, xp = 0;
    for (size_t i = 0; i < items.size() && int(i) < kinds; i++) {
        const Master::Item& item = *items[i];
        const int32_t count = item.type == CROP ? draw.Range(2, 5) : draw.Range(1, 3);
        order.ingredients.push_back(Rec<ItemCount>::New(ItemCount{item.id, count}));
        coin += int64_t(item.orderCoin) * count;
        xp += int64_t(item.orderXp) * count;
    }
    // Three items at 10 and two at 25 make 80, paid with 160 coins.
    order.coin = Share(coin, COIN_FACTOR);
    order.xp = Share(xp, XP_FACTOR);
    return order;
}

// An order without ingredients counts as crops alone, one with an unknown item doesn't.
bool AsksOnlyForCrops(const UserData::OrderData& order) {
    return std::all_of(order.ingredients.begin(), order.ingredients.end(), [](const Rec<ItemCount>& asked) {
        const Master::Item* item = MasterDataManager::Item.FindById(asked->itemId);
        return item && item->type == CROP;
    });
}

}  // namespace Olvo::Server::Orders
