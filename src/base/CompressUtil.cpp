#include "base/CompressUtil.h"

#include <zlib.h>
#include <algorithm>

namespace Olvo::CompressUtil {

static constexpr int RAW_WINDOW = -15;
static constexpr size_t MAX_INITIAL_CAPACITY = 1u << 20;
static constexpr size_t DECOMPRESS_CAPACITY_MULTIPLIER = 10;

Bytes Compress(const Bytes& data) {
    if (data.empty()) return {};
    z_stream stream{};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, RAW_WINDOW, 8, Z_DEFAULT_STRATEGY);
    Bytes out(deflateBound(&stream, uLong(data.size())));
    stream.next_in = const_cast<Bytef*>(data.data());
    stream.avail_in = uInt(data.size());
    stream.next_out = out.data();
    stream.avail_out = uInt(out.size());
    deflate(&stream, Z_FINISH);
    out.resize(stream.total_out);
    deflateEnd(&stream);
    return out;
}

std::optional<Bytes> Decompress(const Bytes& data, size_t length, size_t limit) {
    length = std::min(length, data.size());
    if (length == 0) return Bytes();
    z_stream stream{};
    inflateInit2(&stream, RAW_WINDOW);
    Bytes out(std::min({MAX_INITIAL_CAPACITY, DECOMPRESS_CAPACITY_MULTIPLIER * data.size(), limit + 1}));
    stream.next_in = const_cast<Bytef*>(data.data());
    stream.avail_in = uInt(length);
    int state = Z_OK;
    while (state == Z_OK) {
        if (stream.total_out == out.size()) {
            if (out.size() > limit) break;
            out.resize(std::min(out.size() * 2, limit + 1));
        }
        stream.next_out = out.data() + stream.total_out;
        stream.avail_out = uInt(out.size() - stream.total_out);
        state = inflate(&stream, Z_NO_FLUSH);
    }
    const size_t size = stream.total_out;
    inflateEnd(&stream);
    const bool whole = state == Z_STREAM_END || state == Z_BUF_ERROR;  // the latter: the input ended early
    if (!whole || size > limit) return std::nullopt;
    out.resize(size);
    return out;
}

}  // namespace Olvo::CompressUtil
