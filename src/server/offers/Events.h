#pragma once
// The calendar of events: from Monday to Thursday a guest visits the farm, from Friday to Sunday the neighbours have
// wishes. The number of the week is the event's id.

#include "rules/records/EventRecords.h"
#include "rules/records/FarmRecords.h"
#include "server/offers/Draw.h"

namespace Olvo::Server::Events {

// The event with its wishes at the beginning. Without one it has the id 0 and empty lists.
UserData::RequestEvent RequestEventAt(int64_t now, const Occasion& who, const UserData::FacilityList& built,
                                      const Str& lang);

// Who was served goes to the end of the queue with another wish. The occasion's counter tells how many there were.
void SendToTheBack(List<Rec<UserData::RequestEventOrder>>& queue, UserData::RequestEventOrder served,
                   const Occasion& occasion, const UserData::FacilityList& built);

UserData::VisitorEvent VisitorEventAt(int64_t now, int level);

}  // namespace Olvo::Server::Events
