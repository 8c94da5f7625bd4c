#include "engine/scene/LayoutQueue.h"

namespace Olvo::LayoutQueue {

void SettleAll() { waiting = 0; }

}  // namespace Olvo::LayoutQueue
