#pragma once

#include <utility>
#include <vector>

namespace Olvo {

class NikakudoriLogic;
class NikakudoriTile;

// The tiles that are left of a fishing game, by kind.
class NikakudoriTilesController {
public:
    struct Kind {
        int no;
        std::vector<NikakudoriTile*> tiles;
    };
    using Pair = std::pair<NikakudoriTile*, NikakudoriTile*>;

    explicit NikakudoriTilesController(const NikakudoriLogic& logic) : logic(logic) {}

    void Add(NikakudoriTile& tile);
    bool Remove(const NikakudoriTile& tile1, const NikakudoriTile& tile2);  // true: no tile at all is left

    Pair FindPair();  // two that can be joined, else nulls
    bool IsFailed() { return !FindPair().first; }

    const std::vector<Kind>& GroupedTiles() const { return tileNoDic; }  // in the order of the stage

private:
    const NikakudoriLogic& logic;
    std::vector<Kind> tileNoDic;
    Pair cacheList;  // cells only ever become free, so it can be joined for as long as both are there
};

}  // namespace Olvo
