#pragma once

#include "engine/scene/Geometry.h"

namespace Olvo::Constants {

constexpr Color NOT_ENOUGH_COLOR{0.9490196f, 0.372549f, 0.3058824f, 1};  // more than the player holds
constexpr Color BONUS_CAMPAIGN_COLOR{0, 0.4823364f, 0.8396226f, 1};      // raised by a campaign
constexpr Color USE_JEWEL_COLOR{0.227451f, 0.7254902f, 0.1294118f, 1};   // paid in jewels
constexpr Color DISABLED_COLOR{0.6509804f, 0.6509804f, 0.6509804f, 1};   // what has to wait

}  // namespace Olvo::Constants
