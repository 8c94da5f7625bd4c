/*
 * Builds the sorted lists of decorations and recipes for the catalogue and tells whether it holds
 * something new. It keeps no state: each call joins master data with the counts of
 * DecoListService, FarmService and RecipeListService and with the facilities already in use. The
 * list methods first find the next level at which something unlocks, then drop what lies beyond it
 * unless the player already has or can make it, and sort the rest. FarmService also relies on
 * GetUnusedFacility to choose what it places.
 */
#include "rules/decos/DecoPopupService.h"

#include <algorithm>
#include <set>
#include <tuple>

#include "base/Log.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/FarmService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

using Facilities = std::vector<const Master::Facility*>;

// Limited decorations do not count as a coming level, so they cannot pull the preview towards a
// level that brings nothing else. The set removes duplicates and gives the rising order that
// GetNextLevel needs.
static int GetNextDecoLevel(int level) {
    std::set<int> levels;
    for (const Master::Facility* facility : MasterDataManager::Facility.GetValues()) levels.insert(facility->unlockLv);
    for (const Master::Deco* deco : MasterDataManager::Deco.GetValues())
        if (!deco->limited) levels.insert(deco->unlockLv);
    return DecoPopupService::GetNextLevel({levels.begin(), levels.end()}, level);
}

static int GetNextRecipeLevel(int level) {
    std::set<int> levels;
    for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues()) levels.insert(recipe->unlockLv);
    return DecoPopupService::GetNextLevel({levels.begin(), levels.end()}, level);
}

struct GroupedFacilities {
    Facilities placed, free, coming;
    size_t Count() const { return placed.size() + free.size() + coming.size(); }
};

// Splits the facilities of one decoration into those in use, those unlocked but unused, and those
// the next level brings. With level 5 and next level 7, an unlock level of 7 is coming and 8 is
// left out.
static GroupedFacilities GetGroupedFacilities(int decoId, int level, int nextLevel) {
    GroupedFacilities groups;
    for (const Master::Facility* facility : MasterDataManager::Facility.GetByDecoId(decoId)) {
        if (facility->unlockLv > nextLevel) continue;
        if (facility->unlockLv > level) groups.coming.push_back(facility);
        else if (FacilityService::Contains(facility->id)) groups.placed.push_back(facility);
        else groups.free.push_back(facility);
    }
    return groups;
}

// A decoration without a recipe, or whose recipe is not found, ranks as rarity 1.
static int GetRarity(const Master::Deco& deco) {
    const Master::Recipe* recipe = deco.recipeId > 0 ? MasterDataManager::Recipe.FindById(deco.recipeId) : nullptr;
    return recipe ? recipe->rarity : 1;
}

// Facilities first, then by rarity, then what waits for a higher level.
static int GetPriorityOrder(int level, const Master::Deco& deco, bool isFacility, bool craftable, int rarity) {
    // A craftable decoration of rarity 3 gets 3 even below its unlock level. One that is neither
    // craftable nor unlocked gets 10 or 11, which stays behind the others as long as rarities are
    // below 10.
    if (isFacility) return 0;
    if (craftable || level >= deco.unlockLv) return rarity;
    return deco.limited ? 10 : 11;
}

int DecoPopupService::GetNextLevel(const std::vector<int>& unlockLevels, int level) {
    if (unlockLevels.empty()) return level;
    // Needs a sorted list. From 3, 5, 8 a level of 5 gives 8, and a level of 8 or 10 also gives 8,
    // so the result can be lower than the level passed in.
    const auto next = std::upper_bound(unlockLevels.begin(), unlockLevels.end(), level);
    return next == unlockLevels.end() ? unlockLevels.back() : *next;
}

std::pair<bool, int> DecoPopupService::CanCraftCountRecipe(const Master::Deco& deco) {
    // Without a recipe or a required number of pieces nothing can be crafted, and the piece count
    // is given as 0 without being looked up.
    if (deco.recipeId == 0 || deco.recipeNum == 0) return {false, 0};
    const int pieces = RecipeListService::CountRecipe(deco.recipeId);
    return {Master::DecoManager::CanCraft(deco, pieces, CoreDataService::GetLevel()), pieces};
}

// Takes the first match in master data order. Null also comes back for a decoration that has no
// facility at all, so a caller must look at facilityType to tell the cases apart.
const Master::Facility* DecoPopupService::GetUnusedFacility(int decoId) {
    const int level = CoreDataService::GetLevel();
    for (const Master::Facility* facility : MasterDataManager::Facility.GetByDecoId(decoId))
        if (facility->unlockLv <= level && !FacilityService::Contains(facility->id)) return facility;
    return nullptr;
}

std::vector<DecoPopupService::DecoStatus> DecoPopupService::GetSortedDecoList(int level, bool isAbDownloaded) {
    const int nextLevel = GetNextDecoLevel(level);
    Log::Plain("level: ", level, ", next level: ", nextLevel);
    std::vector<DecoStatus> list;
    for (const Master::Deco* deco : MasterDataManager::Deco.GetValues()) {
        if (!isAbDownloaded && !deco->internalAb) continue;
        const int owned = DecoListService::CountDeco(deco->id);
        const GroupedFacilities groups = GetGroupedFacilities(deco->id, level, nextLevel);
        const auto [craftable, pieces] = CanCraftCountRecipe(*deco);
        const bool isFacility = groups.Count() > 0;
        // Anything owned, craftable or tied to a listed facility stays whatever its level. The
        // rest needs to be unlimited and within the next level, so a limited decoration stays
        // hidden until the player has it or can make it.
        if (owned <= 0 && !isFacility && !craftable && (deco->limited || deco->unlockLv > nextLevel)) continue;

        const int rarity = GetRarity(*deco);
        // An unlocked facility goes before a coming one. When only coming ones are left, facility
        // is set although unplacedFacilityNum is 0.
        const Facilities& next = groups.free.empty() ? groups.coming : groups.free;
        list.push_back({
            .deco = deco,
            .isChecked = isFacility || DecoListService::IsCheckedDeco(deco->id),
            .rarity = rarity,
            .unplacedDecoNum = owned - FarmService::CountFarmDeco(deco->id),
            .warehouseReceipeNum = pieces,
            .isFacility = isFacility,
            .unplacedFacilityNum = int(groups.free.size()),
            .facility = next.empty() ? nullptr : next.front(),
            .craftable = craftable,
            .orderNo = GetPriorityOrder(level, *deco, isFacility, craftable, rarity),
        });
    }
    // The id settles equal order numbers, because std::sort does not keep the earlier order of
    // equals.
    std::sort(list.begin(), list.end(), [](const DecoStatus& a, const DecoStatus& b) {
        return std::tie(a.orderNo, a.deco->id) < std::tie(b.orderNo, b.deco->id);
    });
    return list;
}

std::vector<DecoPopupService::RecipeStatus> DecoPopupService::GetSortedRecipeList() {
    const int level = CoreDataService::GetLevel();
    const int nextLevel = GetNextRecipeLevel(level);
    Log::Plain("level: ", level, ", next level: ", nextLevel);
    std::vector<RecipeStatus> list;
    for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues()) {
        const int pieces = RecipeListService::CountRecipe(recipe->id);
        // A recipe with unlock level 0 is not announced by level and shows up only once pieces of
        // it are held.
        const bool isNear = recipe->unlockLv > 0 && recipe->unlockLv <= nextLevel;
        if (!isNear && pieces <= 0) continue;
        list.push_back({recipe, pieces, MasterDataManager::Deco.FindNextDecoByRecipe(recipe->id, pieces)});
    }
    auto key = [level](const RecipeStatus& status) {
        // False sorts before true, so unlocked recipes lead: at level 5, a rarity 3 recipe of
        // level 4 comes before a rarity 1 recipe of level 6.
        return std::tuple(level < status.recipe->unlockLv, status.recipe->rarity, status.recipe->id);
    };
    std::sort(list.begin(), list.end(), [key](const auto& a, const auto& b) { return key(a) < key(b); });
    return list;
}

// An unused unlocked facility is news by itself. Otherwise an unchecked decoration must have a
// stored copy or be craftable, so one whose copies are all placed counts only if another can be
// made.
bool DecoPopupService::HasNew() {
    if (FacilityService::HasUnusedUnlockedFacility()) return true;
    for (const Master::Deco* deco : MasterDataManager::Deco.GetValues()) {
        if (DecoListService::IsCheckedDeco(deco->id)) continue;
        if (DecoListService::CountDeco(deco->id) > FarmService::CountFarmDeco(deco->id)) return true;
        if (CanCraftCountRecipe(*deco).first) return true;
    }
    return false;
}

}  // namespace Olvo
