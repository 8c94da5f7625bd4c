#pragma once

#include "server/Account.h"

namespace Olvo::Server::Waits {

// For what began while the device's clock was ahead: no wait has more left than its whole length. A running boost is no
// wait.
void SetRight(Account& account, int64_t now);

}  // namespace Olvo::Server::Waits
