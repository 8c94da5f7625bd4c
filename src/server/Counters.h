#pragma once

#include "server/Account.h"
#include "server/offers/Draw.h"

namespace Olvo::Server {

enum class Counter { ORDER = 1, QUEST, QUEST_BOX, BOX, LOOT_BOX, TRAIN, WISH, FISHING, FARM_VIDEO };

// The next offer of a slot. Each counts its own, so that one kind does not change the other's luck.
inline Occasion Next(Account& account, Counter counter, int slot) {
    const int32_t number = ++account.own->counters[int(counter) * 1000 + slot];
    return {account.userId, account.farm->coreData->lv, slot, number};
}

}  // namespace Olvo::Server
