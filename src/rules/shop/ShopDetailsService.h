#pragma once

#include <map>
#include <string>

#include "rules/records/ShopRecords.h"

namespace Olvo {

namespace Master {
struct Box;
}

// What the shop tells of a box, a loot box or a decoration before it is bought.
class ShopDetailsService {
public:
    using LootBoxItems = List<Rec<UserData::LootBoxItem>>;
    enum class Motion { STILL, ANIMATED };

    static std::string GetBoxDetailText(int boxId);
    static std::string GetRecipeLootboxText(const LootBoxItems& lootBoxItems);
    static std::string GetCostumeLootboxText(const LootBoxItems& lootBoxItems);
    static std::string GetDecoDetailText(int decoId, Motion motion);

    // A box's values by rarity, as it is drawn at this level: the share of a rarity of which no recipe is open yet
    // goes to the next lower one.
    static std::map<int, int> GetBoxShares(const Master::Box& box, int level);
};

}  // namespace Olvo
