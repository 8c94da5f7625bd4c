/*
 * Declares the board that turns cells into places and shows a game it shares with others. Init has
 * to come first, as it supplies the service and the callback that the event handlers use.
 */
#pragma once

#include <functional>
#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/fishing/NikakudoriService.h"

namespace Olvo {

// The board of a fishing game. It shows what the game tells, and decides nothing.
class StageLayer : public Component {
public:
    static constexpr float TILE_SIZE = 78;
    // Rows count downwards while y grows upwards, hence the minus: cell (2, 3) lies at (156,
    // -234).
    static Vec2 CreatePosition(BoardCell cell) { return {TILE_SIZE * float(cell.x), -TILE_SIZE * float(cell.y)}; }

    using GameStatus = NikakudoriService::GameStatus;
    using PairGone = std::function<void(Vec2 worldPosition, GameStatus)>;
    void Init(std::shared_ptr<NikakudoriService> newService, PairGone onSecondTileRemoved);

    // Null until Init has run. The board keeps its share, so callers must not delete the pointer.
    NikakudoriService* GetService() const { return service.get(); }

private:
    void CreateTiles();
    void OnTileSelected(const NikakudoriTile& tile);
    void OnTileDeselected();
    void OnTileRemoved(NikakudoriTile& tile1, NikakudoriTile& tile2, const NikakudoriService::Corners& corners,
                       GameStatus status);

    Ref<Node> selectedTile, water;
    const Template *tilePrefab = nullptr, *fixedTilePrefab = nullptr, *removeEffectsPrefab = nullptr;
    std::shared_ptr<NikakudoriService> service;
    PairGone OnSecondTileRemoved;
    FIELDS(StageLayer, selectedTile, water, tilePrefab, fixedTilePrefab, removeEffectsPrefab)
};

}  // namespace Olvo
