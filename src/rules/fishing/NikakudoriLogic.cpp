/*
 * Finds whether two tiles on the board can be joined, and by which bends. FindCorners goes from
 * the cheapest path to the dearest and gives the bends, while HasRoute tests the same shapes and
 * answers only yes or no. Both work on free runs through each tile, once along rows and once along
 * columns with the coordinates swapped. The two must agree, since one takes pairs away and the
 * other tells whether a pair is left.
 */
#include "rules/fishing/NikakudoriLogic.h"

#include <algorithm>
#include <cstdlib>

namespace Olvo {

using Corners = NikakudoriLogic::Corners;

bool NikakudoriLogic::IsAllBlank(int b1, int b2, int a, Runs runs) const {
    for (int b = std::min(b1, b2) + 1; b < std::max(b1, b2); b++)
        if (Exists(a, b, runs)) return false;
    return true;
}

NikakudoriLogic::Range NikakudoriLogic::FindRange(int a, int b, Runs runs) const {
    // The tile's own cell is taken but not tested, so the run holds at least that cell. With a
    // tile at 4 and taken cells at 1 and 7, it is 2 to 6.
    Range run{a, a};
    while (run.lo > 0 && !Exists(run.lo - 1, b, runs)) run.lo--;
    while (run.hi < GetStageSize(runs) - 1 && !Exists(run.hi + 1, b, runs)) run.hi++;
    return run;
}

std::optional<Corners> NikakudoriLogic::CreateOneCorner(Range run, int a, int b, int otherB, Runs runs) const {
    if (a < run.lo || a > run.hi || !IsAllBlank(b, otherB, a, runs)) return {};
    return Corners{CellAt(a, b, runs)};
}

// The paths that leave both tiles along their runs and cross from one run to the other.
std::optional<Corners> NikakudoriLogic::FindOneSideCorners(int a1, int b1, int a2, int b2, Runs runs) const {
    const Range first = FindRange(a1, b1, runs), second = FindRange(a2, b2, runs);
    // The two possible corner cells are the same in either direction, so the pass along columns
    // need not try them again.
    if (runs == Runs::ALONG_ROWS) {
        if (auto corner = CreateOneCorner(first, a2, b1, b2, runs)) return corner;
        if (auto corner = CreateOneCorner(second, a1, b2, b1, runs)) return corner;
    }
    const auto detour = [=](int a) { return std::abs(a - a1) + std::abs(a - a2); };
    int best = -1;
    // The least detour wins, and on a tie the lowest line. From 2 to 5, crossing at 3 costs 1 + 2
    // = 3 and crossing at 6 costs 4 + 1 = 5.
    for (int a = std::max(first.lo, second.lo); a <= std::min(first.hi, second.hi); a++)
        if (a != a1 && a != a2 && (best < 0 || detour(a) < detour(best)) && IsAllBlank(b1, b2, a, runs)) best = a;
    if (best < 0) return {};
    return Corners{CellAt(best, b1, runs), CellAt(best, b2, runs)};
}

std::optional<Corners> NikakudoriLogic::FindCorners(BoardCell p1, BoardCell p2) const {
    // Neighbours have nothing between them and count as straight. So would a cell paired with
    // itself, which the caller must rule out.
    if (p1.x == p2.x && IsAllBlank(p1.y, p2.y, p1.x, Runs::ALONG_ROWS)) return EMPTY;
    if (p1.y == p2.y && IsAllBlank(p1.x, p2.x, p1.y, Runs::ALONG_COLUMNS)) return EMPTY;
    if (p1.y != p2.y) {
        auto corners = FindOneSideCorners(p1.x, p1.y, p2.x, p2.y, Runs::ALONG_ROWS);
        // Two tiles in one column could gain only the straight path from the other pass, and that
        // has already failed.
        if (corners || p1.x == p2.x) return corners;
    }
    return FindOneSideCorners(p1.y, p1.x, p2.y, p2.x, Runs::ALONG_COLUMNS);
}

std::optional<Corners> NikakudoriLogic::FindCornersAndRemoveIndex(BoardCell p1, BoardCell p2) {
    auto corners = FindCorners(p1, p2);
    if (corners) existsIndex[ToIndex(p1)] = existsIndex[ToIndex(p2)] = false;
    return corners;
}

// Crossing at a tile's own line makes the straight paths and those with one corner.
bool NikakudoriLogic::HasOneSideRoute(int a1, int b1, int a2, int b2, Runs runs) const {
    const Range first = FindRange(a1, b1, runs), second = FindRange(a2, b2, runs);
    for (int a = std::max(first.lo, second.lo); a <= std::min(first.hi, second.hi); a++)
        if (IsAllBlank(b1, b2, a, runs)) return true;
    return false;
}

bool NikakudoriLogic::HasRoute(BoardCell p1, BoardCell p2) const {
    return HasOneSideRoute(p1.x, p1.y, p2.x, p2.y, Runs::ALONG_ROWS) ||
           HasOneSideRoute(p1.y, p1.x, p2.y, p2.x, Runs::ALONG_COLUMNS);
}

}  // namespace Olvo
