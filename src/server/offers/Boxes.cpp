/*
 * Turns box ids and loot box offers into concrete things, with dice seeded from the occasion. Open
 * settles the rarities first, then draws a recipe for each and adds up doubles; DrawOne makes a
 * single weighted draw from the entries of an offer.
 */
#include "server/offers/Boxes.h"

#include "rules/master/MasterDataManager.h"
#include "rules/shop/PermanentShopService.h"

namespace Olvo::Server::Boxes {

// The shares are parts of a thousand, and rarity 4 gets what they leave. With shares 700, 250 and
// 45 a roll of 960 becomes 260, then 10, which is within 45: rarity 3.
static int DrawRarity(const Master::Box& box, Draw& draw) {
    int roll = draw.Range(1, 1000);
    int rarity = 1;
    for (int share : {box.normal, box.rare, box.sr}) {
        if (roll <= share) return rarity;
        roll -= share;
        rarity++;
    }
    return rarity;
}

// The rarest known recipes that are no rarer than asked for.
static const Master::Recipe* DrawRecipe(int rarity, int level, Draw& draw) {
    for (; rarity > 0; rarity--) {
        std::vector<const Master::Recipe*> known;
        for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues())
            if (recipe->rarity == rarity && recipe->unlockLv <= level && !recipe->limited) known.push_back(recipe);
        if (!known.empty()) return draw.Pick(known);
    }
    return nullptr;
}

List<Rec<RecipeCount>> Open(int boxId, const Occasion& occasion) {
    auto recipes = List<Rec<RecipeCount>>::Empty();
    const Master::Box* box = MasterDataManager::Box.FindById(boxId);
    if (!box) return recipes;
    // Box and slot are folded into one number so that different boxes opened in the same slot roll
    // differently.
    Draw draw("box", {occasion.userId, occasion.level, boxId * 100 + occasion.slot, occasion.counter});

    std::vector<int> rarities;
    // For this box the four fields are numbers of recipes, not shares, so its rarities are fixed
    // and only the recipes are drawn.
    if (boxId == Constants::PERMANENT_SHOP_BOX_ID) {
        const int counts[] = {box->normal, box->rare, box->sr, box->ur};
        for (int rarity = 1; rarity <= 4; rarity++) rarities.insert(rarities.end(), size_t(counts[rarity - 1]), rarity);
    } else {
        for (int i = 0; i < box->recipeNum; i++) rarities.push_back(DrawRarity(*box, draw));
    }
    Map<int32_t> amounts;
    for (int rarity : rarities)
        if (const Master::Recipe* recipe = DrawRecipe(rarity, occasion.level, draw)) amounts[recipe->id]++;
    for (const auto& [id, amount] : amounts) recipes.push_back(Rec<RecipeCount>::New(RecipeCount{id, amount}));
    return recipes;
}

UserData::LootBoxItem DrawOne(const UserData::LimitedShopItem& box, const List<int32_t>& owned,
                              const Occasion& occasion) {
    Draw draw("loot", occasion);
    std::vector<Rec<UserData::LootBoxItem>> chances;
    // An owned costume weighs 0 and drops out, the others weigh the same. When nothing is left,
    // the result is a default item.
    const auto weightOf = [&owned](const UserData::LootBoxItem& item) {
        return item.presentType == int(PresentType::COSTUME) ? int(!owned.Has(item.targetId)) : item.ratio;
    };
    int32_t sum = 0;
    for (const auto& item : box.lootBoxItems) {
        if (weightOf(*item) <= 0) continue;
        chances.push_back(item);
        sum += weightOf(*item);
    }
    if (chances.empty()) return {};
    int32_t roll = draw.Range(1, sum);
    for (const auto& item : chances) {
        roll -= weightOf(*item);
        if (roll <= 0) return *item;
    }
    return *chances.back();
}

}  // namespace Olvo::Server::Boxes
