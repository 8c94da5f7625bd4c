#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "base/Event.h"
#include "rules/fishing/NikakudoriLogic.h"
#include "rules/fishing/NikakudoriTile.h"
#include "rules/fishing/NikakudoriTilesController.h"

namespace Olvo {

// One fishing game: two equal tiles go when a path joins them. It has no clock and sends nothing.
class NikakudoriService {
public:
    static constexpr int FIXED_BLODK_NO = 255;  // a stone in the stage; 0 is water, all else a kind of tile
    static constexpr int CELL_COUNT = NikakudoriLogic::STAGE_DATA_W * NikakudoriLogic::STAGE_DATA_H;
    static constexpr int MAX_POINT = CELL_COUNT / 2;
    static constexpr int MAX_KINDS = 36;  // there are so many pictures

    enum class GameStatus { ONGOING = 0, SUCCEEDED = 1, FAILED = 2 };
    using Corners = NikakudoriLogic::Corners;

    // Null, with a warning, when the stage could never be cleared or shown.
    static std::shared_ptr<NikakudoriService> Create(int stageNo, std::span<const int> stage);
    NikakudoriService(const NikakudoriService&) = delete;

    Event<NikakudoriTile&> OnSelected;
    Event<> OnDeselected;
    Event<NikakudoriTile&, NikakudoriTile&, const Corners&, GameStatus> OnTilesRemoved;

    int StageNo() const { return stageNo; }
    int StagePoint() const { return int(allTiles.size()) / 2; }  // its pairs
    const std::vector<NikakudoriTilesController::Kind>& GroupedTiles() const { return tiles.GroupedTiles(); }
    const std::vector<BoardCell>& FixedTiles() const { return fixedTiles; }

    NikakudoriTile* SelectedTile() const { return selectedTile; }
    NikakudoriTile* FindTile(int stageDataIndex) const;  // null where there is none, or no more
    NikakudoriTilesController::Pair FindPair() { return tiles.FindPair(); }

    void Deselect();

private:
    NikakudoriService(int stageNo, std::span<const int> stage);

    bool Select(NikakudoriTile& tile);
    std::optional<Corners> FindCorners(const NikakudoriTile& tile);

    int stageNo;
    NikakudoriLogic logic;
    std::deque<NikakudoriTile> allTiles;
    NikakudoriTilesController tiles{logic};
    std::vector<BoardCell> fixedTiles;
    NikakudoriTile* selectedTile = nullptr;
};

}  // namespace Olvo
