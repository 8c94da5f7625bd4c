/*
 * Gathers offered presents into running sums and lists, then turns them into one list of grants.
 * CanReceive must be called for each present first, in the order in which they should claim room;
 * CreatePresentDataList then reads the result. Room for items is checked on acceptance, while
 * coins, jewels and experience are accepted freely and cut to their caps at the end.
 */
#include "rules/player/MergePresentDataHelper.h"

#include <algorithm>

#include "rules/collections/CostumeListService.h"
#include "rules/collections/NicknameListService.h"
#include "rules/collections/ProfileIconListService.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/MaxDirectory.h"
#include "rules/player/WarehouseService.h"

namespace Olvo {

using MergedCounts = std::vector<std::pair<int, int>>;

static int MergedCount(const MergedCounts& list, int id) {
    const auto found = std::ranges::find(list, id, &MergedCounts::value_type::first);
    return found == list.end() ? 0 : found->second;
}

// Adds to the existing entry for the id, so each id appears once and keeps the place of its first
// arrival.
static void MergeInto(MergedCounts& list, int id, int count) {
    const auto found = std::ranges::find(list, id, &MergedCounts::value_type::first);
    if (found == list.end()) list.emplace_back(id, count);
    else found->second += count;
}

// True means that the present has been counted, so asking twice about the same present counts it
// twice.
bool MergePresentDataHelper::CanReceive(PresentType presentType, int code, int count) {
    switch (presentType) {
        case PresentType::JEWEL_FREE: freeJewelCount += count; break;
        case PresentType::JEWEL_PAID: paidJewelCount += count; break;
        case PresentType::COIN: coinCount += count; break;
        case PresentType::XP: xp += count; break;
        case PresentType::ITEM: return CanReceiveItem(code, count);
        case PresentType::DECO: MergeInto(decoList, code, count); break;
        case PresentType::RECIPE: MergeInto(recipeList, code, count); break;
        case PresentType::PROFILE_ICON:
            AddCollectable(profileIconList, code, ProfileIconListService::HasIcon(code),
                           MaxDirectory::PROFILE_ICON_TO_XP());
            break;
        case PresentType::NICKNAME:
            AddCollectable(nicknameList, code, NicknameListService::HasNickname(code), MaxDirectory::NICKNAME_TO_XP());
            break;
        case PresentType::COSTUME:
            AddCollectable(costumeList, code, CostumeListService::HasCostume(code), MaxDirectory::COSTUME_TO_XP());
            break;
        // The exchange returns the former flag: the first box is accepted, a further one refused.
        case PresentType::BOX: return !std::exchange(includesBox, true);
        default: return false;
    }
    return true;
}

bool MergePresentDataHelper::CanReceiveItem(int itemId, int count) {
    if (MasterDataManager::Item.IsWarehouseItem(itemId)) {
        const Master::Item* item = MasterDataManager::Item.FindById(itemId);
        const bool alwaysFits = noLimitSpecialItem && item && item->type == Master::ItemManager::SPECIAL_ITEM_TYPE;
        // With a capacity of 50, 45 held and 3 accepted before, 2 more make 50 and fit, while 3
        // make 51 and are refused. A refusal records nothing, so a smaller present may still fit
        // later.
        const int64_t needed = int64_t(count) + WarehouseService::CountAllItems() + warehouseItemCount;
        if (!alwaysFits && needed > WarehouseService::GetItemCapacity()) return false;
        // Special items that skip the capacity test are counted too, and so leave less room for
        // ordinary items offered after them.
        warehouseItemCount += count;
    } else {
        // With a cap of 100, 90 held and 6 accepted before, 4 more still fit and 5 do not.
        const int64_t total = int64_t(count) + ItemListService::CountItem(itemId) + MergedCount(itemList, itemId);
        if (total > ItemListService::GetUpperLimitValue(itemId)) return false;
    }
    MergeInto(itemList, itemId, count);
    return true;
}

// A collectable goes in once. If an icon that is not owned is offered twice, the first goes into
// the list and the second adds xpInstead to the experience.
void MergePresentDataHelper::AddCollectable(Counts& list, int id, bool isOwned, int xpInstead) {
    if (!isOwned && MergedCount(list, id) == 0) return MergeInto(list, id, 1);
    xp += xpInstead;
    isChangeXp = true;
}

// The conversions come first because they yield extra experience and coins, which must be in the
// sums before the caps are asked. With 100 coins offered and 20 from decos, the cap is asked about
// 120. The caps are those at the time of the call.
std::vector<PresentData> MergePresentDataHelper::CreatePresentDataList() const {
    RecipeListService::RecipeCounts offered;
    for (const auto& [id, count] : recipeList) offered.push_back({id, count});
    const auto [recipes, recipeXp] = RecipeListService::ConvertAddRecipeAndXp(offered);
    const auto [decos, decoCoins] = DecoListService::ConvertAddDecoAndCoin(decoList);
    // Both kinds are asked about together, as they count towards one jewel total.
    const auto [paid, free] = CoreDataService::GetCapablePaidFreeJewelNum(paidJewelCount, freeJewelCount);

    std::vector<PresentData> list;
    // Sums have no id, so their code is 0; a sum of zero is left out.
    const auto addSum = [&list](PresentType type, int sum) {
        if (sum > 0) list.push_back({int(type), 0, sum});
    };
    const auto addEach = [&list](PresentType type, const auto& counts) {
        for (const auto& [id, count] : counts) list.push_back({int(type), id, count});
    };
    addSum(PresentType::JEWEL_PAID, paid);
    addSum(PresentType::JEWEL_FREE, free);
    addSum(PresentType::COIN, CoreDataService::GetCapableCoinNum(coinCount + decoCoins));
    // Not cut again: CanReceiveItem has already kept these within their limits.
    addEach(PresentType::ITEM, itemList);
    addEach(PresentType::DECO, decos);
    addEach(PresentType::PROFILE_ICON, profileIconList);
    addEach(PresentType::RECIPE, recipes);
    addEach(PresentType::NICKNAME, nicknameList);
    addEach(PresentType::COSTUME, costumeList);
    addSum(PresentType::XP, CoreDataService::GetCapableXp(recipeXp + xp));
    return list;
}

}  // namespace Olvo
