#pragma once

#include "server/Account.h"
#include "server/Options.h"

namespace Olvo::Server::Farms {

Account Create(int32_t userId, const Str& lang, Start start, int64_t now);

// What the tutorial script leaves behind, for it is played without the server.
void FinishTutorial(Account& account, int64_t now);

// All that changes with the day: boards without a gap, shops, campaigns and events. At each login.
void Refresh(Account& account, int64_t now);

// For farms that begin at a level: its nickname and quests.
void GrantLevel(Account& account, int fromLevel, int toLevel);

void AddPresent(Account& account, int presentType, int code, int count, const char* messageKey, int64_t now);

}  // namespace Olvo::Server::Farms
