// Looks up what the game's tables refer to, whenever they are filled. Another server's copy may have gaps.

#include <set>

#include "base/Log.h"
#include "rules/master/MasterDataManager.h"
#include "rules/shop/PermanentShopService.h"

namespace Olvo {

// A look-up by id warns when there is no such row.
static void AssertMaster() {
    using Tables = MasterDataManager;
    for (const auto& [decoId, facilities] : Tables::Facility.GetDecoIdLookup()) {
        Tables::Deco.FindById(decoId);
        Log::Assert(!Tables::Item.FindByDecoId(decoId).empty(), "Nothing can be made in the facility ", decoId);
    }
    std::set<int> makers;
    for (const Master::Item* item : Tables::Item.GetValues())
        if (item->decoId && makers.insert(item->decoId).second) Tables::Deco.FindById(item->decoId);
    for (const Master::Deco* deco : Tables::Deco.GetValues())
        if (!deco->limited && deco->recipeId) Tables::Recipe.FindById(deco->recipeId);  // facilities have none
    for (const Master::Chara* chara : Tables::Chara.GetValues())
        if (chara->iconId > 0) Tables::ProfileIcon.FindById(chara->iconId);
    for (const int itemId : Constants::PERMANENT_SHOP_ITEM_IDS) Tables::Item.FindById(itemId);
}

static const Subscription checksMaster = MasterDataManager::OnFilled.Subscribe(AssertMaster);

}  // namespace Olvo
