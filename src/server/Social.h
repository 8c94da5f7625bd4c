#pragma once
// What players see of each other.

#include "server/Store.h"

namespace Olvo::Server::Social {

// Neighbours are called by their name in the visitor's language.
UserData::CoreData CoreOf(const Account& account, const Str& lang);
bool AsksForHelp(const Account& account, const Account& helper);  // who has no station yet can't help

// Who can be met: the neighbours, then the newest players.
List<int32_t> Others(Store& store, int32_t userId);

// Whether somebody followed asks for help with a train.
void UpdateHelpFlag(Store& store, Account& account);

}  // namespace Olvo::Server::Social
