/*
 * Keeps the remaining tiles grouped by kind and looks for a pair that can still be joined. The
 * pair found is kept until one of its tiles goes, which spares a new search after most moves that
 * leave it alone.
 */
#include "rules/fishing/NikakudoriTilesController.h"

#include <algorithm>

#include "base/Log.h"
#include "rules/fishing/NikakudoriTile.h"

namespace Olvo {

void NikakudoriTilesController::Add(NikakudoriTile& tile) {
    const auto kind = std::ranges::find(tileNoDic, tile.No, &Kind::no);
    if (kind == tileNoDic.end()) tileNoDic.push_back({tile.No, {&tile}});
    else kind->tiles.push_back(&tile);
}

bool NikakudoriTilesController::Remove(const NikakudoriTile& tile1, const NikakudoriTile& tile2) {
    const auto isRemoved = [&](const NikakudoriTile* tile) { return tile == &tile1 || tile == &tile2; };
    if (isRemoved(cacheList.first) || isRemoved(cacheList.second)) cacheList = {};
    for (Kind& kind : tileNoDic) std::erase_if(kind.tiles, isRemoved);
    // Empty kinds have to go, as an empty list is the sign that the board is cleared.
    std::erase_if(tileNoDic, [](const Kind& kind) { return kind.tiles.empty(); });
    return tileNoDic.empty();
}

NikakudoriTilesController::Pair NikakudoriTilesController::FindPair() {
    if (cacheList.first) return cacheList;
    // Only tiles of one kind are compared, each two once: four tiles make six tests. When none can
    // be joined nothing is kept, so the next call searches again.
    for (const auto& [no, tiles] : tileNoDic)
        for (size_t i = 0; i < tiles.size(); i++)
            for (size_t j = i + 1; j < tiles.size(); j++) {
                const BoardCell a = tiles[i]->Position, b = tiles[j]->Position;
                const bool isJoined = logic.HasRoute(a, b);
                Log::Plain(no, " (", a.x, ", ", a.y, ") - (", b.x, ", ", b.y, ") ", isJoined ? "True" : "False");
                if (isJoined) return cacheList = {tiles[i], tiles[j]};
            }
    return {};
}

}  // namespace Olvo
