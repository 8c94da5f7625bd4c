#pragma once

#include "base/Routine.h"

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
};

}  // namespace Olvo
