#pragma once

#include "server/Account.h"

namespace Olvo::Server::Waits {

// With each message: how far the game's time is ahead of what the device's clock shows. It is when that was put right
// after the login, for the game's time never runs back.
void NoteClock(OwnState& own, int64_t now, int64_t deviceTime);

// At a login, for what began while the device's clock was ahead: no wait has more left than when the farm was last
// played.
void SetRight(Account& account, int64_t now);

}  // namespace Olvo::Server::Waits
