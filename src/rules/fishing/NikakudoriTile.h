#pragma once

#include <cstdint>
#include <functional>
#include <utility>

#include "base/Clock.h"
#include "base/Event.h"
#include "rules/fishing/NikakudoriLogic.h"

namespace Olvo {

// One tile of a fishing game. It lives as long as the game, also after it was taken.
class NikakudoriTile {
public:
    enum class Removal {
        TAKEN,     // the game says: its pair is out
        COMPLETED  // the view says: the line has reached it
    };
    using SelectFunc = std::function<bool(NikakudoriTile&)>;

    NikakudoriTile(BoardCell position, int no, SelectFunc selectFunc)
        : Position(position), No(no), selectFunc(std::move(selectFunc)) {}

    const BoardCell Position;
    const int No;            // its kind
    int64_t SelectedAt = 0;  // when it was last touched
    Event<Removal> OnRemoved;

    // A touch. True: it is selected now, or has completed a pair.
    bool Select() {
        SelectedAt = Clock::DeviceNow();
        return selectFunc(*this);
    }
    void Remove(Removal removal) const { OnRemoved.Raise(removal); }
    int ToStageDataIndex() const { return Position.x - 1 + (Position.y - 1) * NikakudoriLogic::STAGE_DATA_W; }

private:
    SelectFunc selectFunc;
};

}  // namespace Olvo
