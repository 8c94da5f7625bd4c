#pragma once
// Times of production.

#include "server/Account.h"

namespace Olvo::Master {
struct Item;
}

namespace Olvo::Server::Workshops {

// Milliseconds that an item takes when it is begun at that time.
int64_t ProductionTime(const Account& account, const Master::Item& item, int64_t at, bool isWorkshop);

// What is done by then waits in the showcase. In the queue of a workshop the others move up.
void Finish(UserData::FacilityData& facility, int64_t now, bool isWorkshop);

bool Queue(const Account& account, UserData::FacilityData& facility, const Master::Item& item, int64_t now);

// The slot ends now, and each behind it follows the one before.
void Advance(UserData::FacilityData& facility, size_t slot, int64_t now);

}  // namespace Olvo::Server::Workshops
