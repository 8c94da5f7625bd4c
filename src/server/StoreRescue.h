#pragma once

#include <vector>

#include "base/Files.h"

namespace Olvo::Server {

// Puts a sound store in the place of a damaged or missing one, which is set aside. Each account comes from the damaged
// file if it is whole there, else from the first of the copies that has it. Throws, having changed nothing, when the
// new store can't be written.
void RescueStore(const Files::Path& damaged, const std::vector<Files::Path>& copies);

}  // namespace Olvo::Server
