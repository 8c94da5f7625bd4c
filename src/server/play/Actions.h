#pragma once

#include "rules/net/AbstractBatchAction.h"

namespace Olvo::Server {

class Player;

// One small action of a batch. False when it is none that the game knows. What the account cannot have done is left
// out with a warning: the client has long gone on.
bool PlayAction(Player& player, const BatchActionValue& value);

}  // namespace Olvo::Server
