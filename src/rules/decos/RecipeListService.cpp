/*
 * Counts the recipe pieces a player holds and turns what would pass the limit into experience.
 * Additions from presents and boxes first go through ConvertAddRecipeAndXp, which only calculates,
 * and then into the counts in recipeListState. Pieces from a quest box are counted at once but
 * also noted in pendingRecipes. CountInArrival leaves these out until ClearPending empties the
 * list and reports them to the quests.
 */
#include "rules/decos/RecipeListService.h"

#include <algorithm>

#include "base/Log.h"
#include "rules/Services.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/CountDictinaryHelper.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct RecipeListState {
    CountDictinaryHelper recipes;
    // Pieces already included in recipes whose quest progress is still to be reported.
    RecipeListService::RecipeCounts pendingRecipes;
};
ServiceState<RecipeListState> recipeListState;

Receives<UserData::UserData1> receiveRecipeList(UserData1Place::RECIPES, [](UserData::UserData1& data) {
    // The counts are replaced just below, so a leftover list would make CountInArrival subtract
    // pieces from numbers it does not belong to.
    recipeListState->pendingRecipes.clear();
    recipeListState->recipes =
        CountDictinaryHelper({data.recipeList, &data.recipeList->ownRecipes}, "recipe_internal_upper_limit");
});

void ProgressRecipeQuest(int amount, int64_t receivedTime) {
    Log::Plain("ProgressRecipeQuest ", amount);
    AllQuestService::Progress(AllQuestService::NoItemRandomQuestType::GET_RECEIPE, receivedTime, amount);
}

UpdatedStatus::Tells tellRecipes(UpdatedStatus::Number::RECIPE, RecipeListService::CountRecipe);

}  // namespace

// Copies the records into plain values and skips null ones, so the result can be shorter than the
// input.
RecipeListService::RecipeCounts RecipeListService::ToCounts(const List<Rec<RecipeCount>>& records) {
    RecipeCounts counts;
    for (const Rec<RecipeCount>& record : records)
        if (!record.IsNull()) counts.push_back(*record);
    return counts;
}

int RecipeListService::CountRecipe(int recipeId) { return recipeListState->recipes.Count(recipeId); }

int RecipeListService::GetUpperLimit() { return MasterDataManager::Setting.GetIntValue("recipe_upper_limit"); }

int RecipeListService::ConvertXP(int recipeId, int amount) {
    static constexpr const char* BY_RARITY[] = {"recipe_normal_to_xp", "recipe_rare_to_xp", "recipe_sr_to_xp",
                                                "recipe_ur_to_xp"};
    const Master::Recipe* recipe = MasterDataManager::Recipe.FindById(recipeId);
    // Keeps the array index in range: rarity 1 to 4 becomes index 0 to 3, so rarity 3 reads
    // recipe_sr_to_xp. Other rarities and unknown recipes are worth 0.
    if (!recipe || recipe->rarity < 1 || recipe->rarity > 4) return 0;
    const int xp = amount * MasterDataManager::Setting.GetIntValue(BY_RARITY[recipe->rarity - 1]);
    Log::Plain("Recipe ", recipeId, " x ", amount, " convert to xp => ", xp);
    return xp;
}

std::pair<RecipeListService::RecipeCounts, int> RecipeListService::ConvertAddRecipeAndXp(
    const RecipeCounts& recipeCounts) {
    RecipeCounts fitting;
    int xp = 0;
    for (const RecipeCount& recipe : recipeCounts) {
        // With a limit of 100, 98 held and 5 arriving, the room is 2, so 2 are added and 3 become
        // experience. Holding more than the limit gives a room of 0.
        const int room = std::max(GetUpperLimit() - CountRecipe(recipe.recipeId), 0);
        const int added = std::min(recipe.amount, room);
        if (added < recipe.amount) xp += ConvertXP(recipe.recipeId, recipe.amount - added);
        // Kept even with an amount of 0, since AddRecipe reads the first entry without checking
        // that there is one.
        fitting.push_back({recipe.recipeId, added});
    }
    return {fitting, xp};
}

int RecipeListService::AddRecipe(int recipeId, int amount, OptionalPosition screenPosition, int64_t addedTime,
                                 OnReceivedPresentData onConverted) {
    const auto [fitting, xp] = ConvertAddRecipeAndXp({{recipeId, amount}});
    const int added = recipeListState->recipes.UpdateIdCount(recipeId, fitting[0].amount);
    // Unlike the coins of a decoration, a conversion worth nothing is not reported to onConverted.
    if (xp > 0) {
        CoreDataService::AddXp(xp, screenPosition);
        if (onConverted) onConverted(PresentType::XP, 0, xp);
    }
    if (added > 0) {
        // Raised after the update, so listeners get the new total along with the added amount.
        OnRecipeAdded.Raise(recipeId, added, CountRecipe(recipeId), screenPosition);
        ProgressRecipeQuest(amount, addedTime);
    }
    return added;
}

// Expects amounts already cut to the limit, as it does not compare them itself. A receivedTime of
// 0 leaves the quest progress for later.
void RecipeListService::AddRecipesAndXpFromBox(const RecipeCounts& addRecipes, int xp, int64_t receivedTime) {
    for (const RecipeCount& recipe : addRecipes) {
        recipeListState->recipes.UpdateIdCount(recipe.recipeId, recipe.amount);
        if (receivedTime > 0) ProgressRecipeQuest(recipe.amount, receivedTime);
    }
    if (xp > 0) CoreDataService::AddXp(xp);
}

// For a box that is not shown: counts, experience and quest progress are all settled in this one
// call.
void RecipeListService::ReceiveBoxUnseen(const RecipeCounts& recipeCounts, int64_t receivedTime) {
    const auto [fitting, xp] = ConvertAddRecipeAndXp(recipeCounts);
    AddRecipesAndXpFromBox(fitting, xp, receivedTime);
}

std::pair<RecipeListService::RecipeCounts, int> RecipeListService::AddRecipesFromQuestBox(
    const RecipeCounts& recipeCounts) {
    const auto cut = ConvertAddRecipeAndXp(recipeCounts);
    AddRecipesAndXpFromBox(cut.first, cut.second, 0);
    // Replaces the list rather than extending it, so ClearPending belongs between two boxes. Only
    // the pieces that fitted are noted.
    recipeListState->pendingRecipes = cut.first;
    return cut;
}

// With 7 held, of which 2 are pending, this gives 5, the number from before the box was opened.
int RecipeListService::CountInArrival(int recipeId) {
    int count = CountRecipe(recipeId);
    for (const RecipeCount& arriving : recipeListState->pendingRecipes)
        if (arriving.recipeId == recipeId) count -= arriving.amount;
    if (!recipeListState->pendingRecipes.empty())
        Log::Plain("RecipeCountInArrival ", CountRecipe(recipeId), " => ", count);
    return count;
}

void RecipeListService::ClearPending(int64_t receivedTime) {
    // The list is emptied before the quests are told, so CountInArrival already gives the full
    // count during the progress calls. A second call finds nothing to report.
    const RecipeCounts arrived = std::exchange(recipeListState->pendingRecipes, {});
    for (const RecipeCount& recipe : arrived) ProgressRecipeQuest(recipe.amount, receivedTime);
}

bool RecipeListService::CanAddRecipeForShop(int recipeId, int amount) {
    // The sum is made in 64 bits so that a large amount cannot overflow and slip under the limit.
    if (int64_t(CountRecipe(recipeId)) + amount <= GetUpperLimit()) return true;
    UiHandler::OnExceededLimit(PresentType::RECIPE, recipeId, UiHandler::AddType::SHOP);
    return false;
}

}  // namespace Olvo
