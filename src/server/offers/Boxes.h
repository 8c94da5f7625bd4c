#pragma once

#include "rules/records/Amounts.h"
#include "rules/records/ShopRecords.h"
#include "server/offers/Draw.h"

namespace Olvo::Server::Boxes {

// The recipes of a box: only such as the level knows.
List<Rec<RecipeCount>> Open(int boxId, const Occasion& occasion);

// One thing of a loot box. Of a costume box only what the player lacks: `owned`.
UserData::LootBoxItem DrawOne(const UserData::LimitedShopItem& box, const List<int32_t>& owned,
                              const Occasion& occasion);

}  // namespace Olvo::Server::Boxes
