#pragma once

#include <map>
#include <set>

#include "rules/master/TableManagers.h"

namespace Olvo::Master {

class RecipeManager : public IdEnabledDataManager<Recipe> {
public:
    RecipeManager() : IdEnabledDataManager("Recipe") {}

    // The recipes open at a level, by rarity.
    std::map<int, Rows<Recipe>> GetUnlockedGroupingRarityRecipes(int level, const std::set<int>& rarities) const {
        std::map<int, Rows<Recipe>> groups;
        for (const Recipe* recipe : GetValues())
            if (recipe->unlockLv <= level && !recipe->limited && rarities.count(recipe->rarity))
                groups[recipe->rarity].push_back(recipe);
        return groups;
    }
};

}  // namespace Olvo::Master
