#pragma once

#include <string>
#include <string_view>

#include "base/Types.h"

namespace Olvo::HashUtil {

// Lower-case hexadecimal digits. Of an empty text CreateMD5 gives an empty text.
std::string CreateMD5(std::string_view raw);
std::string CreateSHA256(std::string_view raw);
std::string CreateSHA256(const Bytes& raw);

uint32_t CreateCRC32(const Bytes& raw);

}  // namespace Olvo::HashUtil
