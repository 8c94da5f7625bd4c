#pragma once

#include "base/Fields.h"

namespace Olvo {

// The display languages. The names also travel with the names of players and farms.
enum class Lang { JA = 0, EN = 1, ZH_TW = 2 };
ENUM_NAMES(Lang, JA, EN, ZH_TW)

}  // namespace Olvo
