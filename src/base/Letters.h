#pragma once

#include <string>
#include <string_view>

#include "base/Types.h"

namespace Olvo::Letters {

std::string Lower(std::string_view text);            // A to Z only
std::string Hex(const Bytes& bytes);                 // two lower-case hexadecimal digits for each
void AppendUtf8(std::string& out, uint32_t letter);  // by its number

}  // namespace Olvo::Letters
