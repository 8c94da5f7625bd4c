/*
 * Builds the load of a train: six slots of items, each worth about the same share of a level, and
 * one reward for the whole. All chance comes from a single Draw made from the occasion, which
 * first shuffles the candidate items and then rolls the reward, so another order of these calls
 * would change the result.
 */
#include "server/offers/Trains.h"

#include <algorithm>

#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo::Server::Trains {

static constexpr int MAX_COUNT = 12;
static constexpr int MINUTES[] = {20, 40, 60};

int64_t TravelTime(int trainIndex) { return int64_t(MINUTES[std::clamp(trainIndex, 0, 2)]) * 60 * 1000; }

// A full train brings about half a level, shared evenly by its slots.
static int XpOfSlot(int level) {
    // At the top level there is no next row, so the current level's own row sets the measure.
    const bool isLast = level >= MasterDataManager::Level.GetMaxLevel();
    const Master::Level* next = MasterDataManager::Level.FindById(isLast ? level : level + 1);
    // With 1200 xp in the row, a slot is worth 1200 / 12 = 100. Below 96 the minimum of 8 takes
    // over, as it does when the row is missing.
    return next ? std::max(8, next->xp / (2 * SLOTS)) : 8;
}

static Gift Reward(const Occasion& occasion, Draw& draw) {
    const int better = 1 + occasion.slot;  // longer ways bring more
    const int roll = draw.Range(1, 100);
    // The limits add up: 30 percent each for the two tools, 10 percent for each of the other four.
    if (roll <= 30) return {PresentType::ITEM, KnownItems::SPADE, better};
    if (roll <= 60) return {PresentType::ITEM, KnownItems::HAMMER, better};
    if (roll <= 70) return {PresentType::ITEM, KnownItems::TRAIN_COUPON, better};
    if (roll <= 80) return {PresentType::BOX, std::min(5, better + 1), 1};
    if (roll <= 90) return {PresentType::JEWEL_FREE, 0, 2 * better};
    return {PresentType::COIN, 0, 20 * occasion.level * better};
}

UserData::TrainData Make(const Occasion& occasion) {
    Draw draw("train", occasion);
    const int target = XpOfSlot(occasion.level);
    std::vector<const Master::Item*> cheap;
    for (const Master::Item* item : MakeableItems(occasion.level))
        if (item->orderXp + item->orderCoin <= target) cheap.push_back(item);
    // The modulo below needs at least one item, so level 1 helps out when nothing is cheap enough.
    if (cheap.empty()) cheap = MakeableItems(1);
    draw.Shuffle(cheap);

    UserData::TrainData train;
    train.index = occasion.slot;
    train.items = List<Rec<UserData::TrainItem>>::Empty();
    for (int i = 0; i < SLOTS; i++) {
        // With fewer than six candidates they repeat: of four, slots 4 and 5 take the first two
        // again.
        const Master::Item& item = *cheap[size_t(i) % cheap.size()];
        auto slot = Rec<UserData::TrainItem>::New();
        slot->index = i;
        slot->itemId = item.id;
        // For a target of 100 and an item worth 30, the slot asks for 3. The inner max keeps a
        // worthless item from dividing by zero.
        slot->itemCount = std::clamp(target / std::max(1, item.orderXp + item.orderCoin), 1, MAX_COUNT);
        slot->helperName = "";
        slot->helperLang = "JA";
        train.items.push_back(slot);
    }
    const Gift reward = Reward(occasion, draw);
    train.rewardItem = Rec<PresentData>::New(PresentData{int(reward.type), reward.id, reward.amount});
    return train;
}

}  // namespace Olvo::Server::Trains
