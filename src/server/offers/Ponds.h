#pragma once

#include <cstdint>

#include "server/offers/Draw.h"

namespace Olvo::Server::Ponds {

// The stage of the next fishing game, 0 when there is none. Each cleared game opens the next grade, and the easier half
// of the open grades is left behind. It is never the last one again.
int32_t NextStage(const Occasion& occasion, int clearCount, int32_t lastStageId);

}  // namespace Olvo::Server::Ponds
