#pragma once

namespace Olvo {

// The player's decorations.
class DecoListService {
public:
    static int CountDeco(int decoId);           // placed and stored together
};

}  // namespace Olvo
