#pragma once

#include "engine/draw/Drawable.h"

namespace Olvo {

// Takes the touches of the farm wherever nothing lies over it. Nobody sees it.
class FarmTouchSurface : public Drawable {
public:
    FarmTouchSurface() { touchable = true; }
    Rect Bounds() const override { return {{-1e5f, -1e5f}, {1e5f, 1e5f}}; }
    void Draw(Painter&) override {}
};

}  // namespace Olvo
