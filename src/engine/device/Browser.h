#pragma once

#include <string>

#include "base/Event.h"

namespace Olvo::Browser {

// Shows an absolute http or https address; any other is refused with a warning.
bool Open(const std::string& url);

inline Hook<void(const std::string& url)> Instead{"Browser::Instead"};  // tests and drives only note it down

}  // namespace Olvo::Browser
