#pragma once

#include "rules/net/AbstractBatchAction.h"

namespace Olvo::Server {

class Call;

// One small action of a batch. False when it is none that the game knows.
bool PlayAction(Call& call, const BatchActionValue& action);

}  // namespace Olvo::Server
