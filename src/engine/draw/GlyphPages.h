#pragma once
// The textures that hold glyphs. Each has a white spot, so that plain boxes and lines can go with the texts.

#include <cstdint>
#include <span>

#include "engine/scene/Geometry.h"

namespace Olvo {

class Texture;

class GlyphPages {
public:
    struct Place {
        int page = -1;  // none when it is too large for a page
        Rect uv;        // min: upper left corner
    };

    static Texture& First();
    static Texture& Page(int index);
    static Vec2 White();

    static Place Add(int width, int height, std::span<const uint8_t> coverage);
    static int Generation();  // rises when all places were given up for new ones
};

}  // namespace Olvo
