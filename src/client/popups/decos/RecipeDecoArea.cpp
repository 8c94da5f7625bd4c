/*
 * Draws one decoration of a recipe, choosing how much to reveal from the player's level and
 * pieces.
 */
#include "client/popups/decos/RecipeDecoArea.h"

#include "client/assets/SpriteManager.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(RecipeDecoArea, Component);

void RecipeDecoArea::Init(const Master::Deco& deco, int havingRecipeCount) {
    const int level = CoreDataService::GetLevel();
    const bool isCraftable = Master::DecoManager::CanCraft(deco, havingRecipeCount, level);
    // A decoration that takes a single piece is named even before it can be made.
    const bool isKnown = isCraftable || deco.recipeNum == 1;
    const bool isLocked = level < deco.unlockLv;
    decoImage->SetSprite(SpriteManager::GetDecoThumbSprite(deco.id, isKnown || isLocked));
    recipeImage->SetSprite(SpriteManager::GetRecipeSprite(deco.recipeId));
    recipeNumText->SetText(std::to_string(deco.recipeNum));
    checkImage->SetActive(isCraftable);

    // Known comes before locked: a one-piece decoration above the player's level shows its name,
    // not the level. Only what is neither gets the question marks and the other background.
    if (isKnown) return decoNameText->SetText(MasterDataManager::Localize.GetDecoName(deco.id));
    if (isLocked) return decoNameText->SetTextFromKey("popup_deco_recipe_popup_unlock_lv", deco.unlockLv);
    decoNameText->SetText("？？？");
    backgroundImage->SetSprite(unavailableSprite);
}

}  // namespace Olvo
