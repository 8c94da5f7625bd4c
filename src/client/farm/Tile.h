#pragma once

#include "client/farm/Cell.h"
#include "rules/records/FarmRecords.h"

namespace Olvo {

// Where a decoration stands for good.
struct Tile {
    int decoId = 0;
    Cell gridPos;  // the first cell of its footprint
    bool isFlip = false;
    int facilityId = 0;  // 0: a plain decoration

    explicit Tile(const UserData::TileData& data)
        : decoId(data.decoId), gridPos{data.x, data.y}, isFlip(data.flip), facilityId(data.facilityId) {}
};

}  // namespace Olvo
