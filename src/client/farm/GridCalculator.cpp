/*
 * Converts between cells of the diamond grid and world points, and searches the grid for cells to
 * walk on. Rising x runs down to the right and rising y down to the left, so a larger sum of both
 * lies nearer the front. GridClamp serves both to pull cells inside and, by comparing its result
 * with the input, to test whether they were inside. The walking tests ask the farm's decoration
 * controller afresh on each call.
 */
#include "client/farm/GridCalculator.h"

#include <algorithm>

#include "client/farm/BaseFarm.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/decos/DecoObject.h"
#include "rules/Constants.h"
#include "rules/master/MasterRecords.h"

namespace Olvo {

using namespace Constants;

constexpr int HALF_WIDTH = FARM_GRID_WIDTH / 2, HALF_HEIGHT = FARM_GRID_HEIGHT / 2;
// Half the height of the whole grid, so that the points of the cells spread evenly above and below
// world zero.
constexpr int TOP = FARM_GRID_COUNT * HALF_HEIGHT;
constexpr int PATHS = 6;  // category of decorations

Vec2 GridCalculator::GridPositonToWorldPosition(Cell cell) {
    return {float((cell.x - cell.y) * HALF_WIDTH), float(TOP - HALF_HEIGHT - (cell.x + cell.y) * HALF_HEIGHT)};
}

// Truncated, not rounded down: the strip before the first cells still counts as theirs.
Cell GridCalculator::WorldPositionToGridPosition(Vec2 world, bool isGridInside) {
    // The inverse needs cells twice as wide as high. For cell (3, 1) world.x is then one width and
    // t two widths, giving x = 3 and y = 1.
    const float t = (world.y + HALF_HEIGHT - TOP) * -2;
    const Cell cell{int((world.x + t) / FARM_GRID_WIDTH), int((t - world.x) * 0.5f / FARM_GRID_HEIGHT)};
    return isGridInside ? GridClamp(cell, 1) : cell;
}

Cell GridCalculator::GridClamp(Cell cell, int size) {
    // A footprint larger than the grid gets 0 as its last cell; std::clamp must not see an upper
    // bound below the lower.
    const int last = std::max(0, FARM_GRID_COUNT - size);
    return {std::clamp(cell.x, 0, last), std::clamp(cell.y, 0, last)};
}

Vec2 GridCalculator::GetWorldPositionFromGridAndSize(Cell cell, int size) {
    // Lowers the first cell's point to the average of all points in the footprint: for size 3 they
    // reach four half heights down, so the middle is two.
    return GridPositonToWorldPosition(GridClamp(cell, size)) - Vec2{0, float((size - 1) * HALF_HEIGHT)};
}

bool GridCalculator::GridIsRange(Cell cell, Cell min, Cell max) {
    return min.x <= cell.x && cell.x <= max.x && min.y <= cell.y && cell.y <= max.y;
}

// Steps of ten leave room between rows: Row() 4 with size 2 gives 55.
int GridCalculator::SortingOrder(Cell cell, int size) { return (cell.Row() + size) * 10 - 5; }

bool GridCalculator::IsEnterTile(Cell cell, BaseFarm& farm) {
    // The bounds are checked first, so the controller is asked only about cells on the grid.
    if (!(cell == GridClamp(cell, 1))) return false;
    FarmDecoController& controller = farm.DecoContoroller();
    const DecoObject* deco = controller.GetDecoFromGrid(cell);
    if (deco && !deco->MoveFlag()) return false;
    return !controller.GetExpansionAreaFromGrid(cell);
}

bool GridCalculator::IsDecoTile(Cell cell, BaseFarm& farm) {
    const DecoObject* deco = farm.DecoContoroller().GetDecoFromGrid(cell);
    return deco && deco->GetDecoData().type != PATHS;
}

std::optional<Cell> GridCalculator::GetEnterGridPosition(int size, Cell base, BaseFarm& farm) {
    for (int ring = 0; ring <= FARM_GRID_COUNT; ring++) {
        const int side = size + 2 * ring;
        // The base is the front corner. Size 2 at (5, 5) walks the square from 4 to 5, and the
        // next ring the one from 3 to 6. Only outlines are walked, so from size 3 on the inside of
        // the first square is left out.
        const Cell corner = base + Cell{ring, ring};
        // Two walkers leave the front corner: along the right and the left edge, then along the back ones.
        Cell a = corner, b = corner;
        for (int i = 0; i < side; i++, a.y--, b.x--) {
            if (IsEnterTile(a, farm)) return a;
            if (IsEnterTile(b, farm)) return b;
        }
        // Both walkers have stepped one cell past their edge; this brings them back to the corner
        // before they turn.
        a.y++, b.x++;
        for (int i = 0; i < side; i++, a.x--, b.y--) {
            if (IsEnterTile(a, farm)) return a;
            if (IsEnterTile(b, farm)) return b;
        }
    }
    return std::nullopt;
}

}  // namespace Olvo
