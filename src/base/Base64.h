#pragma once

#include <string>
#include <string_view>

#include "base/Types.h"

namespace Olvo::Base64 {

std::string Encode(const Bytes& bytes);
bool Decode(std::string_view text, Bytes& into);  // false when the text is no whole Base64

}  // namespace Olvo::Base64
