#pragma once
// Who stands where in a visitor event.

#include <vector>

#include "server/Store.h"

namespace Olvo::Server::Visitors {

// The neighbours and all who have joined the account's event, the best first.
std::vector<UserData::SocialVisitorEventStatus> Ranking(Store& store, const Account& account, int64_t now);

void UpdateRank(Store& store, Account& account, int64_t now);

// By the points at the end. Other players count as they stood at the last UpdateRank, which each login makes.
int FinalRank(const Account& account);

}  // namespace Olvo::Server::Visitors
