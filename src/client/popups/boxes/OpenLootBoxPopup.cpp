/*
 * Picks the costume or the recipe opening by the item's presentType and gives OpenAnimation the
 * action for its end. In both cases that action grants the contents first and closes the popup
 * last.
 */
#include "client/popups/boxes/OpenLootBoxPopup.h"

#include "base/Clock.h"
#include "client/popups/boxes/OpenAnimation.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/PopupSample.h"
#include "engine/scene/ComponentClass.h"
#include "rules/collections/CostumeListService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/records/ShopRecords.h"

namespace Olvo {

COMPONENT(OpenLootBoxPopup, UiPopupBase);

// A recipe and a costume by turns.
POPUP_SAMPLE(OpenLootBoxPopup) {
    static const UserData::LootBoxItem SAMPLES[] = {{int(PresentType::RECIPE), 4019, 3},
                                                    {int(PresentType::COSTUME), 201, 1}};
    static size_t shown = 0;
    Popups::Show<OpenLootBoxPopup>(SAMPLES[shown++ % 2], Clock::DeviceNow());
}

void OpenLootBoxPopup::Init(const UserData::LootBoxItem& lootBoxItem, int64_t receivedAt) {
    OpenAnimation& opening = *Get<OpenAnimation>();
    // Any type other than COSTUME takes the recipe path.
    if (lootBoxItem.presentType == int(PresentType::COSTUME)) InitCostume(opening, lootBoxItem);
    else InitRecipe(opening, lootBoxItem, receivedAt);
}

void OpenLootBoxPopup::InitCostume(OpenAnimation& opening, const UserData::LootBoxItem& lootBoxItem) {
    opening.InitCostume("gachaopen_02", lootBoxItem.targetId, [this, costumeId = lootBoxItem.targetId] {
        CostumeListService::AddCostume(costumeId, ScreenPosition());
        Close();
    });
}

void OpenLootBoxPopup::InitRecipe(OpenAnimation& opening, const UserData::LootBoxItem& lootBoxItem,
                                  int64_t receivedAt) {
    // Converted before the opening starts, so that the recipes on show are the very ones granted
    // at the end. The xp isn't passed to the animation, only to the closure.
    const auto [addRecipes, xp] =
        RecipeListService::ConvertAddRecipeAndXp({{lootBoxItem.targetId, lootBoxItem.amount}});
    // Holds its own copies, because it runs long after this method has returned. The icons take
    // their start from the popup's position at that moment, before Close.
    const auto receive = [this, addRecipes = addRecipes, xp = xp, receivedAt] {
        RecipeListService::AddRecipesAndXpFromBox(addRecipes, xp, receivedAt);
        MoveIconLayer::ReceiveBoxRecipes(addRecipes, xp, ScreenPosition());
        Close();
    };
    opening.InitRecipe("gachaopen_01", addRecipes, receive, OpenAnimation::Kind::LOOT_BOX);
}

}  // namespace Olvo
