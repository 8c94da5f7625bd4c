#pragma once

#include "rules/master/TableManagers.h"

namespace Olvo::Master {

class DecoManager : public IdEnabledDataManager<Deco> {
public:
    DecoManager() : IdEnabledDataManager("Deco") {}

    static bool CanCraft(const Deco& deco, int recipeCount, int level);

    // The first decoration of the recipe that the held copies do not reach yet, or null.
    const Deco* FindNextDecoByRecipe(int recipeId, int havingRecipeCount) const;

    // What the catalogue lists of a recipe: all that is reached, then those of the next threshold.
    Rows<Deco> FindAvailableAndNextDecosByRecipe(int recipeId, int havingCount, int currentLevel) const;

    // What can be crafted since the held copies rose.
    Rows<Deco> FindNewCraftableDecos(int recipeId, int previousCount, int currentCount, int level) const;

protected:
    void OnInitialized() override;

private:
    const Rows<Deco>& OfRecipe(int recipeId) const;
    Map<Rows<Deco>> byRecipe;
};

}  // namespace Olvo::Master
