#pragma once
// One font file: which characters it has, how wide they are, and what they look like at a size in pixels.

#include <cstdint>
#include <string>

#include "engine/draw/GlyphPages.h"

struct FT_FaceRec_;

namespace Olvo {

class FontFace {
public:
    // `weight` thickens the strokes, in parts of the font size, so that the fonts of a list match.
    static FontFace* Open(const std::string& path, float weight);  // none with a warning

    uint32_t GlyphOf(char32_t character) const;  // 0: it has none
    float Advance(uint32_t glyph) const;         // in parts of the font size

    struct Look {
        uint32_t glyph;
        float pixels;   // the font size
        float outline;  // width in pixels, 0: the glyph itself
        int phase;      // quarters of a pixel to the right
        bool bold;
    };
    struct Shape {
        GlyphPages::Place place;  // page -1: nothing to see
        Vec2 offset, size;        // pixels from the baseline's point to the upper left corner, y down
    };
    const Shape& Draw(const Look& look);

private:
    FontFace() = default;
    Shape Make(const Look& look);

    FT_FaceRec_* face = nullptr;
    int number = 0;
    float weight = 0;
};

}  // namespace Olvo
