/*
 * Opens a box of recipes in a popup and hands the contents over at the last tap. Both Init methods
 * give InitCommon a receive action, which it passes to the OpenAnimation on the same node. One
 * takes a box whose recipes and XP are already worked out and clears its pending mark; the other
 * converts the recipes first and adds them to the player's records itself.
 */
#include "client/popups/boxes/OpenBoxPopup.h"

#include "base/Clock.h"
#include "base/Format.h"
#include "client/popups/boxes/OpenAnimation.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/PopupSample.h"
#include "engine/scene/ComponentClass.h"
#include "rules/decos/RecipeListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(OpenBoxPopup, UiPopupBase);

// One recipe of each rarity.
POPUP_SAMPLE(OpenBoxPopup) {
    List<Rec<RecipeCount>> recipes;
    // Takes the first recipe of rarity 1, then the next one of rarity 2 and so on, in a single
    // pass; the first comes five times, the others once.
    for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues())
        if (recipe->rarity == int(recipes.size()) + 1)
            recipes.push_back(Rec<RecipeCount>::New(RecipeCount{recipe->id, recipes.empty() ? 5 : 1}));
    Popups::Show<OpenBoxPopup>(4, recipes, Clock::DeviceNow(), nullptr);
}

void OpenBoxPopup::Init(const AllQuestService::RecievedQuestBox& receivedBox) {
    InitCommon(receivedBox.boxId, receivedBox.addRecipes, [this, receivedBox] {
        // The icons start from this popup's position, so they are sent before it closes.
        MoveIconLayer::ReceiveBoxRecipes(receivedBox.addRecipes, receivedBox.addXp, ScreenPosition());
        RecipeListService::ClearPending(receivedBox.receivedAt);
        Close();
    });
}

void OpenBoxPopup::Init(int boxId, const List<Rec<RecipeCount>>& recipes, int64_t receivedAt,
                        std::function<void()> onClosed) {
    const auto [addRecipes, xp] = RecipeListService::ConvertAddRecipeAndXp(RecipeListService::ToCounts(recipes));
    // The action may run long after Init, so it keeps copies of the converted values. The records
    // are changed first, so onClosed already finds the recipes and XP added.
    InitCommon(boxId, addRecipes, [this, addRecipes = addRecipes, xp = xp, receivedAt, onClosed] {
        RecipeListService::AddRecipesAndXpFromBox(addRecipes, xp, receivedAt);
        MoveIconLayer::ReceiveBoxRecipes(addRecipes, xp, ScreenPosition());
        if (onClosed) onClosed();
        TutorialService::SetProceedFlag(TutorialStep::TAKE_QUEST_REWARD);
        Close();
    });
}

void OpenBoxPopup::InitCommon(int boxId, const std::vector<RecipeCount>& recipes, std::function<void()> receiveAction) {
    OpenAnimation& opening = *Get<OpenAnimation>();
    opening.SetTitle(MasterDataManager::Localize.GetBoxName(boxId));
    // Box 4 uses the prefab "boxopen_04". With no recipes the action runs inside this call, so the
    // popup closes without an animation but the XP is still handed over.
    opening.InitRecipe(Format("boxopen_{0:D2}", boxId), recipes, std::move(receiveAction), OpenAnimation::Kind::BOX);
}

}  // namespace Olvo
