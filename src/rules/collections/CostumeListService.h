#pragma once

#include <functional>
#include <vector>

#include "base/Event.h"
#include "base/Types.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/PresentType.h"

namespace Olvo::Master {
struct Costume;
}

namespace Olvo {

// The costumes that the player owns, and what each character wears.
class CostumeListService {
public:
    using Costumes = std::vector<const Master::Costume*>;

    static inline Event<int, OptionalPosition> OnCostumeAdded;

    static bool HasCostume(int costumeId);
    static int CountCostume(int costumeId) { return HasCostume(costumeId) ? 1 : 0; }
    static bool IsNew(int costumeId);       // not seen yet
    static bool IsSelected(int costumeId);  // worn
    static int CountAdditionalAll();        // without the default looks

    // One that is owned already turns into experience: false, and onConverted is told.
    static bool AddCostume(int costumeId, OptionalPosition screenPosition, OnReceivedPresentData onConverted = nullptr);

    static Costumes GetOwnCharacterCostume(int characterId);
    static Costumes GetSelectedCharacterCostume(int characterId);

    // All that the character wears from now on, once the server has agreed.
    static void SetCostume(int characterId, const List<int32_t>& costumeIds, std::function<void()> onExcuted = nullptr);

    static void DeleteNewIcon();  // all have been seen
};

}  // namespace Olvo
