#pragma once

#include "Picture.h"

namespace Olvo::Pack {

// The picture's rectangle without its empty corners, cut along the 2 : 1 lines of the ground: x and y in turn, 0 to 1
// from the lower left corner. Empty when that saves little.
List<float> HullOf(const Pixels& pixels);

}  // namespace Olvo::Pack
