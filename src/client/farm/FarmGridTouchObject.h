#pragma once

#include <optional>

#include "client/farm/FarmTouchObject.h"
#include "client/farm/Tile.h"
#include "engine/draw/DrawItem.h"

namespace Olvo {

class BaseFarm;
class SortingGroup;

// Something that covers GridSize x GridSize cells.
class FarmGridTouchObject : public FarmTouchObject {
public:
    int GetGridSize() const { return GridSize; }
    virtual void SetGridSize(int gridSize) { GridSize = gridSize; }
    bool IsFlip() const { return Flip; }

    virtual Cell GridPosition() const;                   // where it stands for good
    Cell GetTempGridPos() const { return TempGridPos; }  // where it is drawn now
    virtual void SetTempGridPos(Cell tempGridPos);
    void SetGridPosition(Cell gridPos);      // for good
    void SetPosition(Cell gridPos);          // of the node
    bool IsTouchTile(Cell touchGrid) const;  // covered as it is drawn now

    int sortingOrder() const override;
    virtual void SetSortingOrder(int order);
    virtual void SetSortingLayer(SortingLayer layer);
    virtual SortingLayer GetSortingLayer() const;
    void SetSortingOrderFromGrid(Cell gridPos);

    void SetParentTile(const Tile& tile) { parentTile = tile; }
    bool IsSetParentTile() const { return parentTile.has_value(); }

    BaseFarm* GetFarm() const;  // the one it stands on
    void Awake() override;

protected:
    std::optional<Tile> parentTile;  // none while it is new and not paid for
    Ref<BaseFarm> baseFarm;
    int GridSize = 1;
    bool Flip = false;
    Ref<SortingGroup> sortingGroup;
    Cell TempGridPos{-1, -1};
};

}  // namespace Olvo
