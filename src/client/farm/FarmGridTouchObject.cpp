/*
 * Keeps a square object's cell, node position and drawing order in step. While it is moved only
 * TempGridPos and the node change; SetGridPosition settles it, writing the tile as well if there
 * is one. Awake finds the farm and the sorting group, and without a group the sorting calls do
 * nothing.
 */
#include "client/farm/FarmGridTouchObject.h"

#include "client/farm/BaseFarm.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/GridCalculator.h"
#include "engine/draw/SortingGroup.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(FarmGridTouchObject, FarmTouchObject);

void FarmGridTouchObject::Awake() {
    sortingGroup = Get<SortingGroup>();
    baseFarm = GetNode().GetAbove<BaseFarm>();
}

BaseFarm* FarmGridTouchObject::GetFarm() const { return baseFarm; }

// --- Place ---------------------------------------------------------------------------------

Cell FarmGridTouchObject::GridPosition() const { return parentTile ? parentTile->gridPos : TempGridPos; }

// The new cell is stored before CellsChanged, so whoever looks up cells from then on meets the new
// place.
void FarmGridTouchObject::SetTempGridPos(Cell cell) {
    if (cell == TempGridPos) return;
    TempGridPos = cell;
    if (baseFarm) baseFarm->DecoContoroller().CellsChanged();
    SetPosition(cell);
}

void FarmGridTouchObject::SetGridPosition(Cell cell) {
    if (parentTile) {
        parentTile->gridPos = cell;
        parentTile->isFlip = Flip;
    }
    // SetTempGridPos returns early when the cell is unchanged, so the node is placed here too.
    SetPosition(cell);
    SetTempGridPos(cell);
    SetSortingOrderFromGrid(cell);
}

void FarmGridTouchObject::SetPosition(Cell cell) {
    GetNode().SetPosition(GridCalculator::GetWorldPositionFromGridAndSize(cell, GridSize));
}

bool FarmGridTouchObject::IsTouchTile(Cell cell) const {
    // Cells count from TempGridPos: size 2 at 5 7 reaches to 6 8.
    return GridCalculator::GridIsRange(cell, TempGridPos, TempGridPos + Cell{GridSize - 1, GridSize - 1});
}

// --- Drawing order -------------------------------------------------------------------------

int FarmGridTouchObject::sortingOrder() const { return sortingGroup ? sortingGroup->GetSortingOrder() : 0; }

void FarmGridTouchObject::SetSortingOrder(int order) {
    if (sortingGroup) sortingGroup->SetSortingOrder(order);
}

void FarmGridTouchObject::SetSortingLayer(SortingLayer layer) {
    if (sortingGroup) sortingGroup->SetSortingLayer(layer);
}

SortingLayer FarmGridTouchObject::GetSortingLayer() const {
    return sortingGroup ? sortingGroup->GetSortingLayer() : SortingLayer::Default;
}

void FarmGridTouchObject::SetSortingOrderFromGrid(Cell cell) {
    SetSortingOrder(GridCalculator::SortingOrder(cell, GridSize));
}

}  // namespace Olvo
