#pragma once

#include "base/Fields.h"

namespace Olvo {

// The pieces of music.
enum class BgmType { NONE = 0, MAIN = 1, TALK = 2, EVENT = 3 };
ENUM_NAMES(BgmType, NONE, MAIN, TALK, EVENT)

}  // namespace Olvo
