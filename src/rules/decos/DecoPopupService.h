#pragma once

#include <utility>
#include <vector>

#include "rules/decos/PlacingDeco.h"

namespace Olvo::Master {
struct Recipe;
}  // namespace Olvo::Master

namespace Olvo {

// What the catalogue of decorations lists: all that the player has or can use, and what the next level brings.
class DecoPopupService {
public:
    struct DecoStatus {
        const Master::Deco* deco;
        bool isChecked;  // looked at, or a facility
        int rarity;
        int unplacedDecoNum;
        int warehouseReceipeNum;  // held pieces of its recipe
        bool isFacility;
        int unplacedFacilityNum;           // unlocked ones
        const Master::Facility* facility;  // to be placed next, or coming next; null: none
        bool craftable;
        int orderNo;

        PlacingDeco ToPlacingDeco() const { return {deco, unplacedDecoNum, facility}; }
    };

    struct RecipeStatus {
        const Master::Recipe* recipe;
        int havingCount;
        const Master::Deco* nextDeco;  // not reached yet, or null
    };

    // Without the downloaded archives only what ships with the game is listed.
    static std::vector<DecoStatus> GetSortedDecoList(int level, bool isAbDownloaded);
    static std::vector<RecipeStatus> GetSortedRecipeList();

    // The smallest of the rising levels above this one, else the last.
    static int GetNextLevel(const std::vector<int>& unlockLevels, int level);

    static std::pair<bool, int> CanCraftCountRecipe(const Master::Deco& deco);  // and the pieces held
    static const Master::Facility* GetUnusedFacility(int decoId);               // null: none can be placed
    static bool HasNew();
};

}  // namespace Olvo
