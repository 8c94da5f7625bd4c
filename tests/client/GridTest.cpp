#include <gtest/gtest.h>

#include "client/farm/FarmUtil.h"
#include "client/farm/GridCalculator.h"
#include "rules/Constants.h"

namespace Olvo {

using namespace GridCalculator;

static Cell At(float x, float y, bool inside = false) { return WorldPositionToGridPosition({x, y}, inside); }

TEST(Grid, EveryCellIsFoundUnderItsPoint) {
    EXPECT_EQ(GridPositonToWorldPosition({0, 0}), (Vec2{0, 2970}));
    EXPECT_EQ(GridPositonToWorldPosition({99, 99}), (Vec2{0, -2970}));
    for (int x = 0; x < Constants::FARM_GRID_COUNT; x++)
        for (int y = 0; y < Constants::FARM_GRID_COUNT; y++) {
            const Vec2 point = GridPositonToWorldPosition({x, y});
            ASSERT_EQ(At(point.x, point.y), (Cell{x, y}));
            ASSERT_EQ(At(point.x, point.y - 59), (Cell{x, y})) << "the diamond hangs below its point";
            ASSERT_FALSE(x > 0 && y > 0 && At(point.x, point.y + 1) == (Cell{x, y}));
        }
}

// What is taken off the grid's edge by a finger still has a cell.
TEST(Grid, PointsBeyondTheEdge) {
    EXPECT_EQ(At(0, 2980), (Cell{0, 0}));
    EXPECT_LT(At(-3000, 2900).x, 0);
    EXPECT_EQ(At(-30000, 2900, true), (Cell{0, 99}));
    EXPECT_EQ(At(0, -30000, true), (Cell{99, 99}));
}

TEST(Grid, FootprintsStayOnTheGrid) {
    EXPECT_EQ(GridClamp({99, -4}, 2), (Cell{98, 0}));
    EXPECT_EQ(GetWorldPositionFromGridAndSize({99, 99}, 3), (Vec2{0, -2910}));
    EXPECT_EQ(GetWorldPositionFromGridAndSize({10, 10}, 1), GridPositonToWorldPosition({10, 10}));
    // A neighbour in the next row stands in front of it, one in its last row behind.
    EXPECT_LT((10 + 11) * 10 + 4, SortingOrder({10, 10}, 2));
    EXPECT_GT((11 + 11) * 10 + 4, SortingOrder({10, 10}, 2));
}

TEST(Grid, BlocksAreNamedByTheirFirstCell) {
    EXPECT_EQ(FarmUtil::GetExpansionGridPosition(1045020), (Cell{20, 45}));
    for (const Cell cell : {Cell{20, 45}, Cell{24, 49}, Cell{22, 47}})
        EXPECT_EQ(FarmUtil::GetExpansionId(cell), 1045020);
}

}  // namespace Olvo
