/*
 * Builds the texts that tell a player the contents and chances of a box, a loot box or a
 * decoration. For boxes, GetBoxShares first settles which rarities can be drawn at the player's
 * level, and both the recipe list and the share list are written from that one result. Loot boxes
 * compute their chances from their contents, by weight for recipes and evenly over what is not
 * owned for costumes.
 */
#include "rules/shop/ShopDetailsService.h"

#include <algorithm>
#include <set>

#include "rules/collections/CostumeListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/shop/PermanentShopService.h"

namespace Olvo {

static constexpr const char* DETAIL_BULLET = "　・";

static std::string DetailLine(const char* key) { return MasterDataManager::Localize.GetText(key) + "\n"; }
static std::string DetailHeading(const char* key) { return "▼" + DetailLine(key); }

// An unknown recipe counts as rarity 0 and, like rarity 1, gets no label.
static const char* RarityLabel(int recipeId) {
    const Master::Recipe* recipe = MasterDataManager::Recipe.FindById(recipeId);
    switch (recipe ? recipe->rarity : 0) {
        case 2: return "[R] ";
        case 3: return "[SR] ";
        case 4: return "[UR] ";
        default: return "";
    }
}

// --- Boxes -------------------------------------------------------------------------------------

std::map<int, int> ShopDetailsService::GetBoxShares(const Master::Box& box, int level) {
    // Index 0 is rarity 1, so the order here must follow the rarity numbers.
    const int values[] = {box.normal, box.rare, box.sr, box.ur};
    const auto open = MasterDataManager::Recipe.GetUnlockedGroupingRarityRecipes(level, {1, 2, 3, 4});
    std::map<int, int> shares;
    int share = 0;
    // Goes from the highest rarity down, so that a share can be carried on. With values 700, 250,
    // 40, 10 and no recipe of rarity 4 open, the 10 joins the 40: rarity 3 gets 50, rarity 2 gets
    // 250, rarity 1 gets 700. Negative values count as 0, a rarity with nothing to give gets no
    // entry, and what is left after rarity 1 goes nowhere.
    for (int rarity = 4; rarity >= 1; rarity--) {
        share += std::max(values[rarity - 1], 0);
        if (share > 0 && open.contains(rarity)) shares[rarity] = std::exchange(share, 0);
    }
    return shares;
}

static std::string ListOfRecipes(const std::map<int, int>& shares, int level) {
    const auto& texts = MasterDataManager::Localize;
    std::set<int> rarities;
    for (const auto& [rarity, share] : shares) rarities.insert(rarity);
    std::string text = DetailHeading("box_detail_available_recipes_label");
    for (const auto& [rarity, recipes] : MasterDataManager::Recipe.GetUnlockedGroupingRarityRecipes(level, rarities)) {
        text += "●" + texts.GetRarityName(rarity) + "\n";
        for (const Master::Recipe* recipe : recipes) text += DETAIL_BULLET + texts.GetRecipeName(recipe->id) + "\n";
    }
    return text;
}

static std::string ListOfShares(const Master::Box& box, const std::map<int, int>& shares) {
    const auto& texts = MasterDataManager::Localize;
    // The values of this one box are numbers of recipes. For the others they are tenths of a
    // percent: 50 is shown as 5% and 255 as 25.5%.
    const bool areCounts = box.id == Constants::PERMANENT_SHOP_BOX_ID;
    std::string text = DetailHeading(areCounts ? "box_detail_rarity_amount_label" : "box_detail_rarity_rate_label");
    for (const auto& [rarity, share] : shares) {
        const std::string value =
            areCounts ? texts.GetText("box_detail_recipe_amount_value", share) : Format("{0:0.##}%", share / 10.0);
        text += texts.GetRarityName(rarity) + ": " + value + "\n";
    }
    if (areCounts) text += texts.GetText("box_detail_recipe_total_value", box.recipeNum) + "\n";
    return text;
}

// An unknown box gives an empty text. The level is read once, so both lists describe the same
// state.
std::string ShopDetailsService::GetBoxDetailText(int boxId) {
    const Master::Box* box = MasterDataManager::Box.FindById(boxId);
    if (!box) return "";
    const int level = CoreDataService::GetLevel();
    const std::map<int, int> shares = GetBoxShares(*box, level);
    return ListOfRecipes(shares, level) + "\n" + ListOfShares(*box, shares) + "\n▼" +
           MasterDataManager::Localize.GetText("box_detail_side_note");
}

// --- Loot boxes --------------------------------------------------------------------------------

std::string ShopDetailsService::GetRecipeLootboxText(const LootBoxItems& lootBoxItems) {
    const auto& texts = MasterDataManager::Localize;
    // Ratios are weights and need not add up to a fixed sum: 1 and 3 give 0.25 and 0.75. A total
    // of 0 shows every chance as 0 instead of dividing by it.
    int64_t total = 0;
    for (const auto& item : lootBoxItems) total += item->ratio;
    std::string text = DetailHeading("recipe_lootbox_detail_available_label");
    for (const auto& item : lootBoxItems)
        text += Format("{0}{1}{2} x{3} : {4:P1}\n", DETAIL_BULLET, RarityLabel(item->targetId),
                       texts.GetRecipeName(item->targetId), item->amount,
                       total > 0 ? float(item->ratio) / float(total) : 0.0f);
    return text + "\n" + texts.GetText("recipe_lootbox_detail_side_note");
}

std::string ShopDetailsService::GetCostumeLootboxText(const LootBoxItems& lootBoxItems) {
    const auto& texts = MasterDataManager::Localize;
    // Collected in a pass of its own because each line needs the final count. Of 5 different
    // costumes with 1 owned, the other 4 show a chance of 1/4 each. If all are owned, the division
    // is never reached.
    std::set<int> notOwned;
    for (const auto& item : lootBoxItems)
        if (!CostumeListService::HasCostume(item->targetId)) notOwned.insert(item->targetId);
    std::string text = DetailHeading("costume_lootbox_detail_available_label");
    for (const auto& item : lootBoxItems) {
        text += DETAIL_BULLET + texts.GetCostumeName(item->targetId);
        text += notOwned.contains(item->targetId) ? Format(": {0:P1}\n", 1.0f / float(notOwned.size()))
                                                  : ": [" + texts.GetText("costume_lootbox_detail_owned") + "]\n";
    }
    return text + "\n" + texts.GetText("costume_lootbox_detail_side_note");
}

// --- Decorations -------------------------------------------------------------------------------

std::string ShopDetailsService::GetDecoDetailText(int decoId, Motion motion) {
    // Without a row the text still has the first line and, if animated, the second; the lines that
    // depend on the row are left out.
    const Master::Deco* deco = MasterDataManager::Deco.FindById(decoId);
    std::string text = DetailLine("deco_detail_limited");
    if (motion == Motion::ANIMATED) text += DetailLine("deco_detail_animation");
    if (deco && !deco->linkChara.empty()) text += DetailLine("deco_detail_link_chara");
    if (deco && deco->farmCharaId > 0)
        for (const char* key : {"deco_detail_chara_deco_1", "deco_detail_chara_deco_2", "deco_detail_chara_deco_3"})
            text += DetailLine(key);
    return text;
}

}  // namespace Olvo
