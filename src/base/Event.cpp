/*
 * Keeps logging out of the header, which needs only the declaration.
 */
#include "base/Event.h"

#include "base/Log.h"

namespace Olvo {

void WarnOfEmptyHook(const char* name) { Log::Warning("Nobody has filled the hook ", name); }

}  // namespace Olvo
