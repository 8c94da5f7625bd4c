/*
 * Draws the farm's grid as two zigzag lines, one for each direction, then hides itself until its
 * node is switched on.
 */
#include "client/farm/GridLineCreator.h"

#include "engine/draw/Polyline.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/Constants.h"

namespace Olvo {

COMPONENT(GridLineCreator, Component);

// One line that runs to and fro through all lines of a direction.
static std::vector<Vec2> Lines(float side) {
    constexpr int COUNT = Constants::FARM_GRID_COUNT;
    // Half a cell, the shift from one line to the next; side mirrors it for the other direction.
    const Vec2 step{side * Constants::FARM_GRID_WIDTH / 2, float(Constants::FARM_GRID_HEIGHT / 2)};
    const Vec2 from{0, step.y * COUNT}, to{step.x * COUNT, 0};
    std::vector<Vec2> points;
    for (int i = 0; i <= COUNT; i++) {
        // Odd lines run backwards, so the hop to the next line follows the border of the grid
        // instead of crossing it. COUNT cells need COUNT + 1 lines.
        points.push_back((i % 2 ? to : from) - step * float(i));
        points.push_back((i % 2 ? from : to) - step * float(i));
    }
    return points;
}

void GridLineCreator::Awake() {
    for (const float side : {1.0f, -1.0f}) {
        Polyline* line = CopyAs<Polyline>(m_lineRendererPrefab, &GetNode());
        if (line) line->SetPoints(Lines(side));
    }
    GetNode().SetActive(false);
}

}  // namespace Olvo
