#pragma once
// The last things that happened, for the report of a crash.

#include <deque>
#include <string>
#include <string_view>

namespace Olvo::Breadcrumbs {

void Leave(std::string_view text, std::string_view name);       // name: of the object that it happened to
const std::deque<std::string>& Latest();

}  // namespace Olvo::Breadcrumbs
