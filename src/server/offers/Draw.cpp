/*
 * Hashes the kind of an offer and its occasion into the seed that a Draw holds, and lists the
 * items that offers choose from.
 */
#include "server/offers/Draw.h"

#include "rules/master/MasterDataManager.h"

namespace Olvo::Server {

// The order of mixing counts: user 1 at level 2 differs from user 2 at level 1. A change here
// changes the offers for the same occasions.
static uint64_t Seed(std::string_view kind, const Occasion& occasion) {
    uint64_t seed = 0xcbf29ce484222325u;
    const auto mix = [&seed](uint64_t value) {
        seed = (seed ^ value) * 0x9e3779b97f4a7c15u;
        seed ^= seed >> 29;
    };
    for (char c : kind) mix(uint8_t(c));
    for (int32_t value : {occasion.userId, occasion.level, occasion.slot, occasion.counter}) mix(uint32_t(value));
    return seed;
}

Draw::Draw(std::string_view kind, const Occasion& occasion) : scope(Seed(kind, occasion)) {}

std::vector<const Master::Item*> MakeableItems(int level, int type) {
    std::vector<const Master::Item*> items;
    for (const Master::Item* item : MasterDataManager::Item.GetValues())
        if (item->unlockLv <= level && (type ? item->type == type : item->type == 1 || item->type == 2))
            items.push_back(item);
    return items;
}

}  // namespace Olvo::Server
