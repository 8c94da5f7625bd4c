#pragma once

#include "server/Store.h"

namespace Olvo::Server::Neighbours {

constexpr int COUNT = 12;

// They are accounts like all others, only nobody can log in to them. Made once for each store.
void Settle(Store& store);
bool IsNeighbour(int userId);

// A farm as it stands at this moment: crops grow while nobody looks.
void LayFarm(Account& account, const Str& lang, int64_t now);

// Those who ask for help with their trains do so anew each day. They follow newcomers, too.
void BeginDay(Store& store, int64_t now);
void Greet(Store& store, int32_t userId, int64_t now);

// After a while somebody comes and loads what the player has asked for.
void HelpOut(Store& store, Account& account, int64_t now);

// What they have gathered in a visitor event by now.
int64_t EventPoints(int userId, int32_t eventId, int64_t elapsed);

}  // namespace Olvo::Server::Neighbours
