/*
 * Builds a game from a flat list of cells and plays it touch by touch. A tile passes its touch to
 * Select, which either keeps it as the first of a pair or tries to join it with the one already
 * kept. The path logic knows which cells are taken and the controller which tiles are left, so a
 * taken pair must leave both before the state of the game is judged.
 */
#include "rules/fishing/NikakudoriService.h"

#include <algorithm>
#include <utility>

#include "base/Log.h"

namespace Olvo {

// Tiles go in pairs of one kind, so a kind with three tiles would always leave one over.
static const char* FlawOf(const std::vector<NikakudoriTilesController::Kind>& kinds) {
    if (kinds.empty()) return "no tiles";
    if (kinds.size() > NikakudoriService::MAX_KINDS) return "more kinds than there are pictures";
    const bool isOdd = std::ranges::any_of(kinds, [](const auto& kind) { return kind.tiles.size() % 2 != 0; });
    return isOdd ? "a tile without a partner" : nullptr;
}

std::shared_ptr<NikakudoriService> NikakudoriService::Create(int stageNo, std::span<const int> stage) {
    if (stage.size() < CELL_COUNT) {
        Log::Warning("A fishing stage has only ", stage.size(), " cells");
        return nullptr;
    }
    // The constructor is private, which make_shared could not call.
    std::shared_ptr<NikakudoriService> game(new NikakudoriService(stageNo, stage));
    const char* flaw = FlawOf(game->GroupedTiles());
    if (flaw) Log::Warning("A fishing stage has ", flaw);
    return flaw ? nullptr : game;
}

NikakudoriService::NikakudoriService(int stageNo, std::span<const int> stage) : stageNo(stageNo) {
    for (int i = 0; i < CELL_COUNT; i++) {
        const int value = stage[size_t(i)];
        if (value == 0) continue;
        // The border shifts each cell by one: index 13 becomes x = 13 % 12 + 1 = 2 and y = 13 / 12
        // + 1 = 2.
        const BoardCell cell{i % NikakudoriLogic::STAGE_DATA_W + 1, i / NikakudoriLogic::STAGE_DATA_W + 1};
        logic.AddTilePosition(cell);
        // The controller keeps pointers to the tiles, so they sit in a deque, which does not move
        // its elements when it grows at the end.
        if (value == FIXED_BLODK_NO) fixedTiles.push_back(cell);
        else tiles.Add(allTiles.emplace_back(cell, value, [this](NikakudoriTile& tile) { return Select(tile); }));
    }
}

NikakudoriTile* NikakudoriService::FindTile(int stageDataIndex) const {
    for (const auto& kind : GroupedTiles())
        for (NikakudoriTile* tile : kind.tiles)
            if (tile->ToStageDataIndex() == stageDataIndex) return tile;
    return nullptr;
}

bool NikakudoriService::Select(NikakudoriTile& tile) {
    if (!selectedTile) {
        selectedTile = &tile;
        OnSelected.Raise(tile);
        return true;
    }
    const std::optional<Corners> corners = FindCorners(tile);
    if (!corners) {
        // Touching the same tile again, another kind or one out of reach drops the selection, and
        // the new tile does not take its place.
        Deselect();
        return false;
    }
    // The selection is cleared before the events, so listeners do not find a taken tile still
    // selected.
    NikakudoriTile& first = *std::exchange(selectedTile, nullptr);
    first.Remove(NikakudoriTile::Removal::TAKEN);
    tile.Remove(NikakudoriTile::Removal::TAKEN);
    // Success is asked first: an empty board has no pair either and would otherwise count as
    // failed.
    const GameStatus status = tiles.Remove(first, tile) ? GameStatus::SUCCEEDED
                              : tiles.IsFailed()        ? GameStatus::FAILED
                                                        : GameStatus::ONGOING;
    OnTilesRemoved.Raise(first, tile, *corners, status);
    return true;
}

std::optional<NikakudoriService::Corners> NikakudoriService::FindCorners(const NikakudoriTile& tile) {
    if (&tile == selectedTile || tile.No != selectedTile->No) return {};
    return logic.FindCornersAndRemoveIndex(selectedTile->Position, tile.Position);
}

void NikakudoriService::Deselect() {
    if (std::exchange(selectedTile, nullptr)) OnDeselected.Raise();
}

}  // namespace Olvo
