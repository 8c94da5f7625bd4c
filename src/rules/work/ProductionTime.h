#pragma once

namespace Olvo {

// How long a production takes, and which boosts have made it so.
struct ProductionTime {
    int seconds;
    bool isDecoBonusActive = false;
    bool isSpecialItemActive = false;
};

}  // namespace Olvo
