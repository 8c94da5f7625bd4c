#include "base/Base64.h"

#include <array>

namespace Olvo::Base64 {

static constexpr char DIGITS[] = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string Encode(const Bytes& bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (size_t i = 0; i < bytes.size(); i += 3) {
        const size_t left = bytes.size() - i;
        const uint32_t bits = uint32_t(bytes[i]) << 16 | (left > 1 ? uint32_t(bytes[i + 1]) << 8 : 0) |
                              (left > 2 ? uint32_t(bytes[i + 2]) : 0);
        text += DIGITS[bits >> 18];
        text += DIGITS[bits >> 12 & 63];
        text += left > 1 ? DIGITS[bits >> 6 & 63] : '=';
        text += left > 2 ? DIGITS[bits & 63] : '=';
    }
    return text;
}

static constexpr auto VALUES = [] {
    std::array<int8_t, 256> values{};
    values.fill(-1);
    for (int i = 0; i < 64; i++) values[(unsigned char)DIGITS[i]] = int8_t(i);
    return values;
}();

bool Decode(std::string_view text, Bytes& into) {
    into.clear();
    if (text.size() % 4) return false;
    size_t fill = 0;
    while (fill < 2 && fill < text.size() && text[text.size() - 1 - fill] == '=') fill++;
    into.reserve(text.size() / 4 * 3);
    for (size_t i = 0; i < text.size(); i += 4) {
        uint32_t bits = 0;
        for (size_t k = i; k < i + 4; k++) {
            const int8_t digit = k >= text.size() - fill ? 0 : VALUES[(unsigned char)text[k]];
            if (digit < 0) return false;
            bits = bits << 6 | uint32_t(digit);
        }
        into.push_back(uint8_t(bits >> 16));
        into.push_back(uint8_t(bits >> 8));
        into.push_back(uint8_t(bits));
    }
    for (; fill > 0; fill--) into.pop_back();
    return true;
}

}  // namespace Olvo::Base64
