/*
 * Answers what can be crafted from a recipe, using decorations grouped by recipe id. OnInitialized
 * builds the groups in table order, and the queries walk one group. Those that look for the next
 * decoration rely on recipeNum rising within it.
 */
#include "rules/master/DecoManager.h"

namespace Olvo::Master {

void DecoManager::OnInitialized() {
    byRecipe.Clear();
    for (const Deco* deco : GetValues())
        if (deco->recipeId > 0) byRecipe[deco->recipeId].push_back(deco);
}

const Rows<Deco>& DecoManager::OfRecipe(int recipeId) const {
    // Static, because a reference to it is returned and must outlive the call.
    static const Rows<Deco> NONE;
    const Rows<Deco>* found = byRecipe.Find(recipeId);
    return found ? *found : NONE;
}

bool DecoManager::CanCraft(const Deco& deco, int recipeCount, int level) {
    if (deco.recipeNum == 1) return recipeCount > 0;
    return recipeCount >= deco.recipeNum && level >= deco.unlockLv;
}

const Deco* DecoManager::FindNextDecoByRecipe(int recipeId, int havingRecipeCount) const {
    for (const Deco* deco : OfRecipe(recipeId))
        if (deco->recipeNum > havingRecipeCount) return deco;
    return nullptr;
}

Rows<Deco> DecoManager::FindAvailableAndNextDecosByRecipe(int recipeId, int havingCount, int currentLevel) const {
    constexpr int OPEN = 0, WAITS_FOR_LEVEL = -1;
    int next = OPEN;  // or the threshold that is listed as the next one
    Rows<Deco> found;
    for (const Deco* deco : OfRecipe(recipeId)) {
        if (deco->recipeNum <= havingCount) {
            found.push_back(deco);
            // With recipeNum 1, 3, 3, 5 and one copy held, the first is reached, both of 3 follow
            // and 5 is left out. A reached one that still waits for its level keeps the next
            // threshold off the list.
            next = deco->recipeNum >= 2 && currentLevel < deco->unlockLv ? WAITS_FOR_LEVEL : OPEN;
        } else if (next == OPEN || next == deco->recipeNum) {
            found.push_back(deco);
            next = deco->recipeNum;
        }
    }
    return found;
}

// Only a threshold crossed by this rise counts: recipeNum 3 is new when going from 2 to 3 copies,
// not from 3 to 4.
Rows<Deco> DecoManager::FindNewCraftableDecos(int recipeId, int previousCount, int currentCount, int level) const {
    Rows<Deco> found;
    for (const Deco* deco : OfRecipe(recipeId))
        if (previousCount < deco->recipeNum && CanCraft(*deco, currentCount, level)) found.push_back(deco);
    return found;
}

}  // namespace Olvo::Master
