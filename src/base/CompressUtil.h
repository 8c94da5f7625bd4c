#pragma once

#include <optional>

#include "base/Types.h"

namespace Olvo::CompressUtil {

constexpr size_t MAX_INFLATED = 64u << 20;

// Raw DEFLATE, without header and trailer. Nothing becomes nothing.
Bytes Compress(const Bytes& data);

// None when the data is damaged or inflates to more than `limit` bytes. A stream that ends too early gives what was
// inflated up to there.
std::optional<Bytes> Decompress(const Bytes& data, size_t length, size_t limit = MAX_INFLATED);
inline std::optional<Bytes> Decompress(const Bytes& data) { return Decompress(data, data.size()); }

}  // namespace Olvo::CompressUtil
