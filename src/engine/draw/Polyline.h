#pragma once
// A line through points relative to its node.

#include <vector>

#include "engine/draw/Drawable.h"

namespace Olvo {

class Polyline : public Drawable {
public:
    const std::vector<Vec2>& GetPoints() const { return points; }
    void SetPoints(std::vector<Vec2> newPoints);
    void SetWidth(float newWidth);
    void SetColors(Color from, Color to) {
        color = from;
        endColor = to;
    }
    void SetClosed(bool isClosed);

    Rect Bounds() const override;
    void Draw(Painter& painter) override;

private:
    std::vector<Vec2> points;
    float width = 2;
    Color endColor;
    bool closed = false;
    FIELDS(Polyline, width, endColor, closed)
};

}  // namespace Olvo
