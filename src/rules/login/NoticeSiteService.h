#pragma once

#include <string_view>

#include "base/Routine.h"
#include "base/Types.h"

namespace Olvo {

// Decides at each start of the farm whether the notice page opens by itself.
class NoticeSiteService {
public:
    enum class NoticeSiteDisplayStatus {
        NO_NEED = 0,
        EXPIRED = 1,   // not looked at for long
        MODIFIED = 2,  // it has changed
    };
    NoticeSiteDisplayStatus Status = NoticeSiteDisplayStatus::NO_NEED;

    Routine Request();  // fills Status

    // What the browser opens for a link that leaves the site; null when it is no web address. A link of the game's own
    // scheme gets the player's id and login digest only when it leads to the site's host or to one of the help desks.
    static Str GetBrowserUrl(std::string_view link);
};

}  // namespace Olvo
