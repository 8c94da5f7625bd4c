#include "base/Letters.h"

namespace Olvo::Letters {

std::string Lower(std::string_view text) {
    std::string lower(text);
    for (char& letter : lower)
        if (letter >= 'A' && letter <= 'Z') letter = char(letter + 32);
    return lower;
}

std::string Hex(const Bytes& bytes) {
    std::string text;
    for (const uint8_t byte : bytes) {
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    return text;
}

void AppendUtf8(std::string& out, uint32_t letter) {
    if (letter < 0x80) {
        out += char(letter);
        return;
    }
    const int more = letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
    out += char((0xff00 >> (more + 1) & 0xff) | letter >> 6 * more);
    for (int i = more - 1; i >= 0; i--) out += char(0x80 | (letter >> 6 * i & 0x3f));
}

}  // namespace Olvo::Letters
