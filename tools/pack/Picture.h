#pragma once
// One picture of an atlas: what its file says and what it looks like.

#include <cstdint>
#include <string>
#include <vector>

#include "engine/assets/ArchiveFormat.h"

namespace Olvo::Pack {

struct Pixels {
    int width = 0, height = 0;
    std::vector<uint8_t> rgba;  // premultiplied

    const uint8_t* At(int x, int y) const { return &rgba[(size_t(y) * width + x) * 4]; }
    uint8_t* At(int x, int y) { return &rgba[(size_t(y) * width + x) * 4]; }
};

struct Picture {
    std::string path;
    uint64_t key = 0;      // of all that decides its looks
    Pixels pixels;         // without its empty edges
    ArchiveSprite sprite;  // all but page and place
};

// False with a message when the file is no picture.
bool Draw(Picture& picture, const std::string& file, float scale);

}  // namespace Olvo::Pack
