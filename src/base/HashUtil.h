#pragma once

#include <string>
#include <string_view>

#include "base/Types.h"

namespace Olvo::HashUtil {

// Lower-case hexadecimal digits. Of an empty text CreateMD5 gives an empty text.
std::string CreateMD5(std::string_view raw);
std::string CreateSHA256(std::string_view raw);
std::string CreateSHA256(const Bytes& raw);
Bytes BytesOfSHA256(std::string_view raw);

// Slow on purpose (PBKDF2), for a secret that is short enough to be typed.
std::string Stretch(std::string_view secret, std::string_view salt);

uint32_t CreateCRC32(std::string_view raw);
uint32_t CreateCRC32(const Bytes& raw);

}  // namespace Olvo::HashUtil
