#pragma once

#include "base/Fields.h"

namespace Olvo {

enum class StationStatus {
    NOT_ENOUGH_LEVEL = 0,
    LOCKED = 1,  // may be repaired
    REPAIRING = 2,
    REPAIRED = 3,  // waits for the player's tap
    COMPLETED = 4,
};
ENUM_NAMES(StationStatus, NOT_ENOUGH_LEVEL, LOCKED, REPAIRING, REPAIRED, COMPLETED)

enum class TrainStatus {
    NOT_ENOUGH_LEVEL = 0,
    LOCKED = 1,  // may be bought
    WAITING_FOR_LOADING = 2,
    WAITING_FOR_ARRIVAL = 3,
    PENDING = 4,  // was due at the login: held back until the player looks at the farm
    ARRIVING = 5,
    REWARD_ARRIVED = 6,
};
ENUM_NAMES(TrainStatus, NOT_ENOUGH_LEVEL, LOCKED, WAITING_FOR_LOADING, WAITING_FOR_ARRIVAL, PENDING, ARRIVING,
           REWARD_ARRIVED)

enum class TrainItemStatus {
    WAITING = 0,
    WAITING_WITH_HELP = 1,
    HELPED = 2,            // loaded by a friend, who has not been thanked yet
    HELP_REWARD_SENT = 3,  // thanked: now it counts as loaded
    SELF_LOADED = 4,
};

// Of a station or a train, for the log.
template <class Status>
const char* StatusName(Status status) {
    return NamesOf(status)[size_t(status)].name;
}

}  // namespace Olvo
