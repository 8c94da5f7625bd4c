#pragma once

#include "Picture.h"

namespace Olvo::Pack {

// A polygon of few points around what is painted solidly: x, y, x, y ... in units from the lower left corner,
// counter-clockwise. Soft shadows don't count, small gaps are bridged, lesser islands are left out.
List<float> TraceOutline(const Pixels& pixels, float unitX, float unitY);

}  // namespace Olvo::Pack
