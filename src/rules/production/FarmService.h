#pragma once

namespace Olvo {

// What stands on the player's farm.
class FarmService {
public:
    static int CountFarmDeco(int decoId);
};

}  // namespace Olvo
