#include "rules/net/UpdatedStatus.h"

#include <gtest/gtest.h>

#include "base/HashUtil.h"
#include "rules/Services.h"
#include "rules/api/OrderMessages.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/PresentType.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

static void Login() {
    using namespace UserData;
    StartRules();
    const auto data = Rec<UserData1>::New();
    data->coreData = Rec<CoreData>::New();
    data->coreData->lv = 5;
    data->coreData->xp = 1200;
    data->coreData->coin = 5000;
    data->coreData->jewelFree = 30;
    data->coreData->jewelPaid = 5;
    data->itemList = Rec<ItemList>::New();
    data->itemList->items = {{1, 10}, {3, 2}};
    data->decoList = Rec<DecoList>::New();
    data->decoList->ownDecos = {{9, 3}, {10, 1}};
    data->recipeList = Rec<RecipeList>::New();
    data->recipeList->ownRecipes = {{70, 4}};
    data->farmData = Rec<FarmData>::New();
    for (const int decoId : {9, 10, 9}) {
        const auto tile = Rec<TileData>::New();
        tile->decoId = decoId;
        data->farmData->tiles.push_back(tile);
    }
    UserGameDataService::SetUserData1(data);
}

TEST(UpdatedStatus, TellsWhatThePlayerHoldsNow) {
    Login();
    const std::string core = "xp=1200|jewel=35|coin=5000|";
    EXPECT_EQ(UpdatedStatus::CreateDefault(), core + "items=|decos=|profileIcons=|recipes=|nicknames=|costumes=");
    EXPECT_EQ(UpdatedStatus::CreateItems({3, 1, 3, 100}),
              core + "items=1:10,3:2,100:0|decos=|profileIcons=|recipes=|nicknames=|costumes=");
    UpdatedStatus::Ids ids{.decos = {10, 9}, .nicknames = {8, 7}};
    ids.Add(PresentType::RECIPE, 70);
    ids.Add(PresentType::COSTUME, 5);
    ids.Add(PresentType::PROFILE_ICON, 6);
    ids.Add(PresentType::COIN, 1);
    EXPECT_EQ(UpdatedStatus::Create(ids),
              core + "items=|decos=9:1,10:0|profileIcons=6|recipes=70:4|nicknames=7,8|costumes=5");
}

TEST(UpdatedStatus, OnlyItsDigestTravels) {
    Login();
    Net::Api::OrderDeliverApi api;
    api.BeforeCreateJson();
    EXPECT_EQ(api.updatedStatus, HashUtil::CreateMD5(UpdatedStatus::CreateDefault()));
    api.updatedStatusRaw = UpdatedStatus::CreateItems({1});
    api.BeforeCreateJson();
    EXPECT_EQ(api.updatedStatus, HashUtil::CreateMD5(UpdatedStatus::CreateItems({1})));
    EXPECT_TRUE(api.updatedStatusRaw.IsNull());
}

}  // namespace Olvo
