#pragma once

#include <algorithm>
#include <vector>

#include "client/farm/FarmGridTouchObject.h"
#include "rules/Constants.h"

namespace Olvo {

// Which thing covers a cell: the first one of a list. It is found anew after a change, when somebody asks.
class CellIndex {
public:
    void Forget() { stale = true; }

    template <class T>
    T* At(Cell cell, const std::vector<Ref<T>>& list) {
        constexpr int COUNT = Constants::FARM_GRID_COUNT;
        if (cell.x < 0 || cell.y < 0 || cell.x >= COUNT || cell.y >= COUNT) return nullptr;
        if (stale) Fill(list);
        const int place = places[size_t(cell.y * COUNT + cell.x)];
        return place ? list[size_t(place - 1)].Get() : nullptr;
    }

private:
    template <class T>
    void Fill(const std::vector<Ref<T>>& list) {
        constexpr int COUNT = Constants::FARM_GRID_COUNT;
        places.assign(size_t(COUNT * COUNT), 0);
        for (size_t i = list.size(); i-- > 0;) {
            if (!list[i]) continue;
            const Cell first = list[i]->GetTempGridPos();
            const int size = list[i]->GetGridSize();
            for (int y = std::max(0, first.y); y < std::min(COUNT, first.y + size); y++)
                for (int x = std::max(0, first.x); x < std::min(COUNT, first.x + size); x++)
                    places[size_t(y * COUNT + x)] = int(i) + 1;
        }
        stale = false;
    }

    std::vector<int> places;  // in the list, from 1; 0: nothing
    bool stale = true;
};

}  // namespace Olvo
