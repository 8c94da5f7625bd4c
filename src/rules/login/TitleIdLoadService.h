#pragma once

#include "base/Routine.h"

namespace Olvo {

// Which picture the title shows. Asked before any login; without an answer it stays 0.
class TitleIdLoadService {
public:
    static bool IsLoaded();
    static int GetTitleId();
    static Routine LoadTitleId();
};

}  // namespace Olvo
