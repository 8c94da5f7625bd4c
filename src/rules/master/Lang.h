#pragma once

#include "base/Fields.h"

namespace Olvo {

// The display languages. Their names travel with player names, farm names and logins.
enum class Lang { JA, EN, ZH_TW };
ENUM_NAMES(Lang, JA, EN, ZH_TW)

}  // namespace Olvo
