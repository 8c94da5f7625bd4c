#pragma once

#include <cstdint>
#include <span>

namespace Olvo {

// What the head of a PNG, JPEG or WebP file says, so that nobody unpacks a picture that is far too large.
struct PictureSize {
    int width = 0;  // 0: it is none of these
    int height = 0;

    static PictureSize Of(std::span<const uint8_t> file);
};

}  // namespace Olvo
