/*
 * Draws one recipe in the list. Init sets what each recipe shows, then takes one of two ways by
 * the player's level: the level that unlocks it, or the progress towards the next decoration
 * through ShowProgress.
 */
#include "client/popups/decos/RecipeButton.h"

#include "client/assets/SpriteManager.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiGauge.h"
#include "client/ui/UiTextCountTotal.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(RecipeButton, CatalogueEntry);

void RecipeButton::Init(const DecoPopupService::RecipeStatus& entry, const Sprite* availableSprite,
                        const Sprite* unavailableSprite, std::function<void()> onClick) {
    const Master::Recipe& recipe = *entry.recipe;
    GetNode().SetName("recipe_" + std::to_string(recipe.id));
    categoryType = recipe.type;
    isHeld = entry.havingCount > 0;
    recipeImage->SetSprite(SpriteManager::GetRecipeSprite(recipe.id));
    rarityImage->SetSprite(SpriteManager::GetRaritySprite(recipe.rarity));
    rarityImage->SetNativeSize();
    nameText->SetText(MasterDataManager::Localize.GetRecipeName(recipe.id));
    // Set before the lock is looked at, so a locked recipe can be tapped as well.
    button->OnClick(std::move(onClick));

    const bool isLocked = CoreDataService::GetLevel() < recipe.unlockLv;
    backgroundImage->SetSprite(isLocked ? unavailableSprite : availableSprite);
    lockedText->GetNode().SetActive(isLocked);
    nextDecoArea->SetActive(!isLocked);
    if (isLocked) lockedText->SetTextFromKey("popup_deco_recipe_unlock_lv", recipe.unlockLv);
    else ShowProgress(entry);
}

void RecipeButton::ShowProgress(const DecoPopupService::RecipeStatus& entry) {
    nextText->SetTextFromKey(entry.nextDeco ? "popup_deco_next" : "popup_deco_recipe_complete");
    // Holding 3 pieces towards a decoration that takes 5 passes 3 and 5, and the lines below are
    // skipped.
    if (entry.nextDeco) return recipeCountTotal->SetCountTotal(entry.havingCount, entry.nextDeco->recipeNum);
    // No next decoration means there is no total to name: 12 pieces read "12/---" and the gauge is
    // set full.
    recipeCountTotal->SetText(Format("{0}/---", entry.havingCount));
    gauge->SetValue(1);
}

}  // namespace Olvo
