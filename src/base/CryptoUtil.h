#pragma once

#include <string_view>

#include "base/Types.h"

namespace Olvo::CryptoUtil {

// The start value of every message between client and server: 16 letters and digits, the same on both sides.
// The environment's OLVO_TRANSPORT_IV replaces the built-in one.
const Bytes& DefaultIv();

// AES in CFB mode with whole blocks fed back; as many bytes out as in. The key has 16, 24 or 32 bytes, the start
// value 16.
Bytes Encrypt(const Bytes& text, const Bytes& key, const Bytes& iv);
Bytes Decrypt(const Bytes& text, const Bytes& key, const Bytes& iv);

Bytes RandomBytes(size_t count);  // fit for keys and ids

}  // namespace Olvo::CryptoUtil
