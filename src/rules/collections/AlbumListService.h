#pragma once

#include "base/Event.h"

namespace Olvo::Master {
struct Album;
}

namespace Olvo {

// Which pages of the album the player has looked at. Levels open them.
class AlbumListService {
public:
    static inline Event<bool> OnHasNewChanged;

    static bool HasNew();  // an open page was not looked at
    static bool IsChecked(int albumId);
    static bool IsNew(const Master::Album& album, int level);
    static void UpdateHasNew(int level);
    static void Check(int albumId);
};

}  // namespace Olvo
