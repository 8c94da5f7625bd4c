/*
 * Compares what the client's services hold with the account as the server stores it, after
 * outstanding requests have been answered, and hands back the server's copy for further checks.
 */
#include "GameClient.h"

#include "rules/api/AccountMessages.h"
#include "rules/decos/RecipeListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"

namespace Olvo {

Rec<UserData::UserData1> GameClientTest::ExpectServerAgrees() {
    Settle();
    const auto there = Send(Net::Api::ShowUserData1Api())->responseObject->userData1;
    EXPECT_EQ(JsonUtil::ToJson(*CoreDataService::GetEntity()), JsonUtil::ToJson(*there->coreData));
    // Runs over the master table and not over either side's own list, so an item that only one
    // side holds is found as well.
    for (const Master::Item* item : MasterDataManager::Item.GetValues())
        EXPECT_EQ(ItemListService::CountItem(item->id), there->itemList->items.Get(item->id)) << item->id;
    for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues())
        EXPECT_EQ(RecipeListService::CountRecipe(recipe->id), there->recipeList->ownRecipes.Get(recipe->id))
            << recipe->id;
    return there;
}

}  // namespace Olvo
