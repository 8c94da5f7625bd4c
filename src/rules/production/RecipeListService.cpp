/*
 * Counts a recipe's pieces through a helper over ownRecipes, which the receiver sets up from the
 * user document.
 */
#include "rules/production/RecipeListService.h"

#include "rules/Services.h"
#include "rules/userdata/CountDictinaryHelper.h"
#include "rules/userdata/UserDocuments.h"
#include "rules/userdata/UserGameDataService.h"

namespace Olvo {

namespace {

struct State {
    CountDictinaryHelper recipes;
};
ServiceState<State> state;

Receives<UserData::UserData1> receive(UserData1Place::RECIPES, [](UserData::UserData1& data) {
    // The second part points into recipeList and must not outlive it, hence the record is passed
    // along.
    state->recipes = CountDictinaryHelper({data.recipeList, &data.recipeList->ownRecipes}, "recipe_internal_upper_limit");
});

}  // namespace

int RecipeListService::CountRecipe(int recipeId) { return state->recipes.Count(recipeId); }

}  // namespace Olvo
