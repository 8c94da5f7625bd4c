#pragma once

namespace Olvo {

// The player's recipe pieces.
class RecipeListService {
public:
    static int CountRecipe(int recipeId);
};

}  // namespace Olvo
