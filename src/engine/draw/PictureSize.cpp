#include "engine/draw/PictureSize.h"

#include <cstring>

namespace Olvo {

using File = std::span<const uint8_t>;

static bool Stands(File file, size_t at, const char* text) {
    const size_t length = std::strlen(text);
    return at + length <= file.size() && !std::memcmp(file.data() + at, text, length);
}

static int BigEndian(File file, size_t at, size_t bytes) {
    uint32_t value = 0;
    for (size_t i = 0; i < bytes; i++) value = value << 8 | file[at + i];
    return int(value);
}

static int LittleEndian(File file, size_t at, size_t bytes) {
    uint32_t value = 0;
    for (size_t i = bytes; i-- > 0;) value = value << 8 | file[at + i];
    return int(value);
}

// The frame's own segment tells it; FFC4, FFC8 and FFCC are none.
static PictureSize OfJpeg(File file) {
    for (size_t at = 2; at + 9 <= file.size() && file[at] == 0xFF;) {
        const int kind = file[at + 1];
        if (kind >= 0xC0 && kind <= 0xCF && kind != 0xC4 && kind != 0xC8 && kind != 0xCC)
            return {BigEndian(file, at + 7, 2), BigEndian(file, at + 5, 2)};
        at += kind == 0xFF ? 1 : 2 + size_t(BigEndian(file, at + 2, 2));
    }
    return {};
}

static PictureSize OfWebP(File file) {
    if (file.size() < 30) return {};
    if (Stands(file, 12, "VP8X")) return {LittleEndian(file, 24, 3) + 1, LittleEndian(file, 27, 3) + 1};
    if (Stands(file, 12, "VP8 ")) return {LittleEndian(file, 26, 2) & 0x3FFF, LittleEndian(file, 28, 2) & 0x3FFF};
    if (!Stands(file, 12, "VP8L")) return {};
    const uint32_t bits = uint32_t(LittleEndian(file, 21, 4));
    return {int(bits & 0x3FFF) + 1, int(bits >> 14 & 0x3FFF) + 1};
}

PictureSize PictureSize::Of(File file) {
    if (Stands(file, 0, "\x89PNG\r\n\x1A\n") && Stands(file, 12, "IHDR") && file.size() >= 24)
        return {BigEndian(file, 16, 4), BigEndian(file, 20, 4)};
    if (Stands(file, 0, "\xFF\xD8\xFF")) return OfJpeg(file);
    if (Stands(file, 0, "RIFF") && Stands(file, 8, "WEBP")) return OfWebP(file);
    return {};
}

}  // namespace Olvo
