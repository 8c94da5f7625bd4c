#pragma once

#include "server/Store.h"

namespace Olvo::Server::Neighbours {

constexpr int COUNT = 12;

// They are accounts like all others, only nobody can log in to them. Made once for each store.
void Settle(Store& store);
bool IsNeighbour(int userId);

// A farm as it stands at this moment: crops grow while nobody looks.
void LayFarm(Account& account, const Str& lang, int64_t now);

// What they have gathered in a visitor event by now.
int64_t EventPoints(int userId, int32_t eventId, int64_t elapsed);

}  // namespace Olvo::Server::Neighbours
