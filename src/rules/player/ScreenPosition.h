#pragma once

#include <optional>

namespace Olvo {

// Where on the screen a gain came from: a flying icon starts there. Without one nothing flies.
struct ScreenPosition {
    float x = 0;
    float y = 0;
};
using OptionalPosition = std::optional<ScreenPosition>;

}  // namespace Olvo
