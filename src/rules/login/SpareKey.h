#pragma once

#include <string>

namespace Olvo {

// Opens the farm that was last played from this data folder, when its save is gone: a transfer code that is in no
// file. A game's own server draws it at its start and tells it to that game alone.
struct SpareKey {
    int userId = 0;  // 0: there is no such farm
    std::string code;
};

}  // namespace Olvo
