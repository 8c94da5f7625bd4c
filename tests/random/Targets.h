#pragma once
// What a finger can reach on the screen as it stands.

#include <string>
#include <vector>

#include "engine/scene/Geometry.h"

namespace Olvo {

struct Target {
    std::string name;  // equal for things of one kind: the rows of a list, all fields
    Vec2 at;           // of a drive's screen: 1280 x 720 from the top left
};

// Widgets that answer a touch and that nothing covers, and what stands in view on the farm.
std::vector<Target> FindTargets();

}  // namespace Olvo
