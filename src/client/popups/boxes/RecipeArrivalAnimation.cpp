/*
 * Plays arrived recipes one at a time from a queue, with a pause for the player after each.
 * StartRecipeAnimation takes the front recipe, its animation calls ShowNameAndGauge when it is
 * done, and after a short interval ShowNext raises the count and lets taps through. A tap, or the
 * callback of the decoration window, leads to Next, which shows a craftable decoration, starts
 * another recipe or calls the receive action.
 */
#include "client/popups/boxes/RecipeArrivalAnimation.h"

#include "client/assets/SpriteManager.h"
#include "client/popups/boxes/ArrivalAnimation.h"
#include "client/popups/boxes/ArrivalCreatableDecoWindow.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/decos/RecipeListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(RecipeArrivalAnimation, Component);

// `newRecipes` must hold at least one recipe, since the first is taken from the queue without a
// check.
void RecipeArrivalAnimation::Init(OpenCanvasArea& area, const std::vector<RecipeCount>& newRecipes,
                                  std::function<void()> onReceive) {
    openCanvasArea = &area;
    recipes.assign(newRecipes.begin(), newRecipes.end());
    receiveAction = std::move(onReceive);
    arrivalAnimation = Get<ArrivalAnimation>();
    // The window calls Next directly, so this way on doesn't pass through the conditions of
    // IsWaitingClick.
    area.GetDecoArea().Init([this] { Next(After::WINDOW); });
    StartRecipeAnimation();
}

RecipeArrivalAnimation::RecipeRarityArrivalData RecipeArrivalAnimation::FindArrivalData(int rarity) const {
    for (const RecipeRarityArrivalData& data : recipeArrivalData)
        if (data.rarity == rarity) return data;
    // A rarity that isn't listed gets the defaults: no prefab and no sound.
    return {};
}

void RecipeArrivalAnimation::StartRecipeAnimation() {
    const RecipeCount recipeCount = recipes.front();
    recipes.pop_front();
    readyToClick = false;
    // Taken as the count before this recipe's amount is added, so 0 means that the player has had
    // none of it and the "new" mark plays.
    const int recipeId = recipeCount.recipeId, havingCount = RecipeListService::CountInArrival(recipeId);
    if (havingCount == 0) arrivalAnimation->PlayNew();
    else arrivalAnimation->HideNew();

    const Master::Recipe* recipe = MasterDataManager::Recipe.FindById(recipeId);
    const RecipeRarityArrivalData data = FindArrivalData(recipe ? recipe->rarity : 0);
    openCanvasArea->StartRecipeAnimation(recipeCount);
    openCanvasArea->SetName(MasterDataManager::Localize.GetRecipeName(recipeId));
    arrivalAnimation->StartAnimation(data.prefab, SpriteManager::GetRecipeSprite(recipeId), RECIPE_SCALE1,
                                     RECIPE_SCALE2, [=, this] { ShowNameAndGauge(recipeCount, havingCount); });
    if (data.seType != SeType::NONE) PlaySe(data.seType);
}

void RecipeArrivalAnimation::ShowNameAndGauge(RecipeCount recipeCount, int havingCount) {
    const Master::Deco* nextDeco = MasterDataManager::Deco.FindNextDecoByRecipe(recipeCount.recipeId, havingCount);
    openCanvasArea->ShowName();
    openCanvasArea->ShowRecipeGauge(nextDeco, havingCount);
    // With 3 pieces held and 2 arriving this is 5. The gauge still shows 3 until ShowNext runs.
    nextRecipeCount = havingCount + recipeCount.amount;
    Tweens::Sequence(this)->AppendInterval(GAUGE_INCREASE_TIME)->AppendCall([=, this] { ShowNext(nextDeco); });
}

void RecipeArrivalAnimation::ShowNext(const Master::Deco* nextDeco) {
    readyToClick = true;
    // Without a next decoration there is nothing to craft, so `craftableDecos` stays empty and the
    // next tap moves on to another recipe or to the end.
    if (!nextDeco) return openCanvasArea->SetNotExistsNextDeco(nextRecipeCount);
    openCanvasArea->SetRecipeCount(nextRecipeCount);
    const int level = CoreDataService::GetLevel();
    if (!Master::DecoManager::CanCraft(*nextDeco, nextRecipeCount, level)) return;
    // One arrival can complete several decorations. If nextDeco needs 5 pieces and the count is
    // now 8, the search gets 4 and 8: the lower number lies just under nextDeco's need, so that
    // nextDeco itself is among the new ones.
    const auto decos = MasterDataManager::Deco.FindNewCraftableDecos(nextDeco->recipeId, nextDeco->recipeNum - 1,
                                                                     nextRecipeCount, level);
    craftableDecos.assign(decos.begin(), decos.end());
}

// The receive action is empty before Init and after it has been taken, so there is no waiting
// then. Being tested first, it also keeps the two references from being used before Init sets
// them.
bool RecipeArrivalAnimation::IsWaitingClick() const {
    return receiveAction && readyToClick && arrivalAnimation->IsFinished() && !openCanvasArea->IsDecoAreaActive();
}

void RecipeArrivalAnimation::Update() {
    if (openCanvasArea) openCanvasArea->ShowNextHint(IsWaitingClick());
}

void RecipeArrivalAnimation::Click() {
    if (!IsWaitingClick()) return;
    PlaySe(SeType::COMMON_OK);
    Next(After::TAP);
}

void RecipeArrivalAnimation::Next(After after) {
    // The decorations of the current recipe must run out before another recipe starts, because
    // `nextRecipeCount` belongs to the current one and is shown with each of them.
    if (!craftableDecos.empty()) {
        openCanvasArea->ShowCraftableDeco(after, nextRecipeCount, *craftableDecos.front());
        craftableDecos.pop_front();
    } else if (!recipes.empty()) {
        arrivalAnimation->DestroyAnimation();
        StartRecipeAnimation();
    } else if (const auto receive = std::exchange(receiveAction, nullptr)) {
        // The member was emptied before this call, so a further Next can't grant twice, and the
        // local copy stays valid if the call tears down the popup.
        receive();
    }
}

}  // namespace Olvo
