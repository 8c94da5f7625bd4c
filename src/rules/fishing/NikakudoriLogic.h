#pragma once
// Which cells of the fishing board are taken, and the path between two of them: at most three straight stretches
// through free cells. The stage lies inside a border of one cell that is always free.

#include <array>
#include <optional>
#include <vector>

namespace Olvo {

struct BoardCell {
    int x = 0, y = 0;  // the border counts; y runs down
    bool operator==(const BoardCell&) const = default;
};

class NikakudoriLogic {
public:
    static constexpr int STAGE_DATA_W = 12, STAGE_DATA_H = 8;
    static constexpr int WIDTH = STAGE_DATA_W + 2, HEIGHT = STAGE_DATA_H + 2;

    using Corners = std::vector<BoardCell>;  // from the first cell to the second
    static inline const Corners EMPTY;       // of a straight path

    void AddTilePosition(BoardCell cell) { existsIndex[ToIndex(cell)] = true; }

    // Nothing when no path joins them. Straight goes before one corner, that before two, a short way before a long one.
    std::optional<Corners> FindCorners(BoardCell p1, BoardCell p2) const;
    std::optional<Corners> FindCornersAndRemoveIndex(BoardCell p1, BoardCell p2);
    bool HasRoute(BoardCell p1, BoardCell p2) const;  // allocates nothing

private:
    // Each scan is written once for both directions: `a` counts along a run, `b` across it.
    enum class Runs { ALONG_ROWS, ALONG_COLUMNS };
    struct Range {
        int lo, hi;  // both included
    };

    static size_t ToIndex(BoardCell cell) { return size_t(cell.x + WIDTH * cell.y); }
    static BoardCell CellAt(int a, int b, Runs runs) {
        return runs == Runs::ALONG_ROWS ? BoardCell{a, b} : BoardCell{b, a};
    }
    static int GetStageSize(Runs runs) { return runs == Runs::ALONG_ROWS ? WIDTH : HEIGHT; }
    bool Exists(int a, int b, Runs runs) const { return existsIndex[ToIndex(CellAt(a, b, runs))]; }

    bool IsAllBlank(int b1, int b2, int a, Runs runs) const;  // across, without the two ends
    Range FindRange(int a, int b, Runs runs) const;           // the free run through a tile
    std::optional<Corners> CreateOneCorner(Range run, int a, int b, int otherB, Runs runs) const;
    std::optional<Corners> FindOneSideCorners(int a1, int b1, int a2, int b2, Runs runs) const;
    bool HasOneSideRoute(int a1, int b1, int a2, int b2, Runs runs) const;

    std::array<bool, WIDTH * HEIGHT> existsIndex{};
};

}  // namespace Olvo
