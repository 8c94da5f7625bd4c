/*
 * Fills the recipe page bit by bit. Init makes one step per recipe and hands them to a routine;
 * each step copies a button, sets it up and adds it to the shared tab content.
 */
#include "client/popups/decos/RecipeTabContent.h"

#include "base/CommonUtil.h"
#include "client/popups/decos/DecoCommonTabContent.h"
#include "client/popups/decos/RecipeButton.h"
#include "client/popups/hub/MainPopupManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"
#include "rules/master/MasterRecords.h"

namespace Olvo {

COMPONENT(RecipeTabContent, Component);

void RecipeTabContent::Init(Component& popup, const std::vector<RaritySprites>& allSprites) {
    // Stored before the routine starts, because AddButton reads it in every step.
    raritySprites = allSprites;
    tabContent->Init();
    std::vector<std::function<void()>> steps;
    // Each step holds its own copy of the recipe, as it can run after this loop has ended.
    for (const auto& recipe : DecoPopupService::GetSortedRecipeList())
        steps.push_back([this, recipe] { AddButton(recipe); });
    popup.StartRoutine(CommonUtil::DoHeavyActions(std::move(steps), [this] { tabContent->ShowWhetherEmpty(); }));
}

void RecipeTabContent::AddButton(const DecoPopupService::RecipeStatus& status) {
    auto* button = CopyAs<RecipeButton>(recipeButtonPrefab, tabContent->GetScrollView().Content());
    if (!button) return;
    button->Init(status, RaritySprites::Find(raritySprites, status.recipe->rarity).landscapeSprite,
                 RaritySprites::Find(raritySprites, RaritySprites::UNAVALIABLE_RARITY).landscapeSprite,
                 [id = status.recipe->id] { MainPopupManager::ShowRecipePopup(id); });
    tabContent->AddEntry(*button);
}

}  // namespace Olvo
