#pragma once

#include <utility>
#include <vector>

#include "base/Event.h"
#include "base/Types.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/Amounts.h"
#include "rules/records/PresentType.h"

namespace Olvo {

// The player's recipe pieces. They are never spent: enough of them open a decoration.
class RecipeListService {
public:
    using RecipeCounts = std::vector<RecipeCount>;

    static inline Event<int, int, int, OptionalPosition> OnRecipeAdded;  // recipe, how many more, how many now

    static RecipeCounts ToCounts(const List<Rec<RecipeCount>>& records);

    static int CountRecipe(int recipeId);
    static int GetUpperLimit();  // of one recipe

    // What is above the limit turns into experience.
    static int ConvertXP(int recipeId, int amount);
    static std::pair<RecipeCounts, int> ConvertAddRecipeAndXp(const RecipeCounts& recipeCounts);

    // A present. Returns what went in; onConverted is told of the rest.
    static int AddRecipe(int recipeId, int amount, OptionalPosition screenPosition, int64_t addedTime,
                         OnReceivedPresentData onConverted = nullptr);

    // The content of an opened box, already cut.
    static void AddRecipesAndXpFromBox(const RecipeCounts& addRecipes, int xp, int64_t receivedTime);
    static void ReceiveBoxUnseen(const RecipeCounts& recipeCounts, int64_t receivedTime);  // cuts it and adds it

    // A quest's box counts at once, but as arriving until its opening has been shown.
    static std::pair<RecipeCounts, int> AddRecipesFromQuestBox(const RecipeCounts& recipeCounts);
    static int CountInArrival(int recipeId);  // pieces held before the box
    static void ClearPending(int64_t receivedTime);

    static bool CanAddRecipeForShop(int recipeId, int amount);
};

}  // namespace Olvo
