#pragma once

#include <vector>

#include "base/Files.h"

namespace Olvo::Server {

// Puts a sound store in the place of a damaged or missing one, which is set aside. Each account comes from the damaged
// file if it is whole there, else from the first of the copies that has it. Throws, having lost nothing, when the
// new store can't be written.
void RescueStore(const Files::Path& damaged, const std::vector<Files::Path>& copies);

// Between the going of the damaged store and the coming of the mended one there is none. A rescue that was cut off
// there must be finished before anybody looks. Does nothing otherwise.
void FinishRescue(const Files::Path& damaged);

}  // namespace Olvo::Server
