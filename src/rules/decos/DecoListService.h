#pragma once

#include <utility>
#include <vector>

#include "base/Event.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/PresentType.h"

namespace Olvo {

// The player's decorations, placed and stored together.
class DecoListService {
public:
    using DecoCounts = std::vector<std::pair<int, int>>;  // decoration, count

    static inline Event<int, int, OptionalPosition> OnUnplacedDecoAdded;  // decoration, how many came into the stock
    static inline Event<int> OnNewDecoAdded;                              // the first of its kind

    static int CountDeco(int decoId);
    static int GetUpperLimit();  // of one kind

    static void AddDecoOnFarm(int decoId);  // one just made and placed

    // A present. What is above the limit turns into coins, and onConverted is told. Returns what went in.
    static int AddUnplacedDeco(int decoId, int num, OptionalPosition screenPosition = {},
                               OnReceivedPresentData onConverted = nullptr);
    static int ConvertCoin(int decoId, int amount);
    static std::pair<DecoCounts, int> ConvertAddDecoAndCoin(const DecoCounts& decos);  // the same cut, only told
    static bool CanAddDecoForShop(int decoId, int amount);

    static bool IsCheckedDeco(int decoId);  // looked at in the catalogue
    static void CheckDeco(int decoId);
};

}  // namespace Olvo
