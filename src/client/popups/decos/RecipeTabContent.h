/*
 * A tab of the recipe popup that takes its popup and rarity sprites through Init and adds its
 * buttons one recipe status at a time.
 */
#pragma once

#include <vector>

#include "client/popups/decos/RaritySprites.h"
#include "engine/scene/Component.h"
#include "rules/decos/DecoPopupService.h"

namespace Olvo {

class DecoCommonTabContent;

// The catalogue's page of recipes.
class RecipeTabContent : public Component {
public:
    void Init(Component& popup, const std::vector<RaritySprites>& allSprites);

private:
    void AddButton(const DecoPopupService::RecipeStatus& recipe);

    const Template* recipeButtonPrefab = nullptr;
    Ref<DecoCommonTabContent> tabContent;
    // Kept out of FIELDS, unlike the two members above.
    std::vector<RaritySprites> raritySprites;
    FIELDS(RecipeTabContent, recipeButtonPrefab, tabContent)
};

}  // namespace Olvo
