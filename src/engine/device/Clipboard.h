/*
 * Reads and sets clipboard text, with or without a window system.
 */
#pragma once

#include <string>
#include <string_view>

namespace Olvo::Clipboard {

std::string Get();
void Set(std::string_view text);

}  // namespace Olvo::Clipboard
