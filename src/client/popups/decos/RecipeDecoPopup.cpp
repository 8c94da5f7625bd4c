/*
 * Shows a recipe with a row for each decoration found for it. The Init that takes an id looks up
 * the recipe and the player's count, then passes both to the other, which fills the header and
 * copies the rows.
 */
#include "client/popups/decos/RecipeDecoPopup.h"

#include "base/Log.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/decos/RecipeDecoArea.h"
#include "client/popups/kit/PopupSample.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/decos/RecipeListService.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(RecipeDecoPopup, UiPopupBase);

POPUP_SAMPLE(RecipeDecoPopup) { Popups::Show<RecipeDecoPopup>(KnownDecos::SUNFLOWER_RECIPE); }

void RecipeDecoPopup::Init(int recipeId) {
    // An unknown id leaves the popup unfilled: it logs a warning and closes.
    if (const Master::Recipe* recipe = MasterDataManager::Recipe.FindById(recipeId))
        return Init(*recipe, RecipeListService::CountRecipe(recipeId));
    Log::Warning("no recipe ", recipeId);
    Close();
}

void RecipeDecoPopup::Init(const Master::Recipe& recipe, int havingCount) {
    recipeNameText->SetText(MasterDataManager::Localize.GetRecipeName(recipe.id));
    rarityImage->SetSprite(SpriteManager::GetRaritySprite(recipe.rarity));
    rarityImage->SetNativeSize();
    recipeImage->SetSprite(SpriteManager::GetRecipeSprite(recipe.id));
    recipeCountText->SetText(std::to_string(havingCount));
    // The count and the level decide which decorations are listed. Rows are added without clearing
    // earlier ones, so this should run once per popup.
    for (const Master::Deco* deco :
         MasterDataManager::Deco.FindAvailableAndNextDecosByRecipe(recipe.id, havingCount, CoreDataService::GetLevel()))
        if (auto* row = CopyAs<RecipeDecoArea>(recipeDecoAreaPrefab, scrollContent)) row->Init(*deco, havingCount);
}

}  // namespace Olvo
