#pragma once

#include "rules/records/StationRecords.h"
#include "server/offers/Draw.h"

namespace Olvo::Server::Trains {

constexpr int SLOTS = 6;

// The next load of a train; the slot of the occasion is the train's index.
UserData::TrainData Make(const Occasion& occasion);

int64_t TravelTime(int trainIndex);  // milliseconds

}  // namespace Olvo::Server::Trains
