#pragma once
// The arithmetic of the farm's grid. A cell is touched and walked on in the diamond that hangs below its point.

#include <optional>

#include "client/farm/Cell.h"
#include "engine/scene/Geometry.h"

namespace Olvo {

class BaseFarm;

namespace GridCalculator {

Vec2 GridPositonToWorldPosition(Cell gridPosition);
Cell WorldPositionToGridPosition(Vec2 worldPos, bool isGridInside);
Cell GridClamp(Cell gridPos, int size);                        // so that size x size cells stay on the grid
Vec2 GetWorldPositionFromGridAndSize(Cell gridPos, int size);  // the middle of this footprint
bool GridIsRange(Cell gridPos, Cell minPos, Cell maxPos);      // both ends belong to it
int SortingOrder(Cell gridPos, int size);                      // of what stands on these cells

bool IsEnterTile(Cell gridPos, BaseFarm& baseFarm);  // characters may walk there
bool IsDecoTile(Cell gridPos, BaseFarm& baseFarm);   // covered, and not by a path

// The nearest cell to walk on, in growing squares whose first has `size` cells a side and ends at baseGrid.
std::optional<Cell> GetEnterGridPosition(int size, Cell baseGrid, BaseFarm& baseFarm);

}  // namespace GridCalculator
}  // namespace Olvo
