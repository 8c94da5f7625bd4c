#pragma once
// A line through points relative to its node.

#include <vector>

#include "engine/draw/Drawable.h"

namespace Olvo {

class Polyline : public Drawable {
public:
    void SetPoints(std::vector<Vec2> newPoints);

    Rect Bounds() const override;
    void Draw(Painter& painter) override;

private:
    std::vector<Vec2> points;
    float width = 2;
    Color endColor;
    FIELDS(Polyline, width, endColor)
};

}  // namespace Olvo
