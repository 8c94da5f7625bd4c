#pragma once
// What the game asked of services that only phones have, for tests and for the developer's log.

#include <string>
#include <vector>

#include "base/TextOf.h"

namespace Olvo::PhoneCalls {

void Note(std::string call);  // the last thousand are kept
const std::vector<std::string>& All();
std::vector<std::string> Take();  // and forgets them

}  // namespace Olvo::PhoneCalls
