#pragma once
// The calendar of events: from Monday to Thursday a guest visits the farm, from Friday to Sunday the neighbours have
// wishes. The number of the week is the event's id.

#include "rules/records/EventRecords.h"
#include "server/offers/Draw.h"

namespace Olvo::Server::Events {

// The event with its wishes at the beginning. Without one it has the id 0 and empty lists.
UserData::RequestEvent RequestEventAt(int64_t now, const Occasion& who, const Str& lang);

// A wish for a place in the queue. The counter of the occasion tells how many there were.
UserData::RequestEventOrder MakeWish(int charaId, int place, const Occasion& occasion);

UserData::VisitorEvent VisitorEventAt(int64_t now, int level);

}  // namespace Olvo::Server::Events
