#pragma once
// A text broken into lines: which glyph stands where, in logical units.

#include <string_view>
#include <vector>

#include "engine/draw/Fonts.h"
#include "engine/scene/Geometry.h"

namespace Olvo {

// Reads one character and moves on; damaged UTF-8 reads as U+FFFD.
char32_t NextCharacter(std::string_view text, size_t& at);

struct TextStyle {
    float size = 28;
    float width = INFINITY;  // lines are broken to fit it
    float lineSpacing = 1;
    bool markup = true;
    bool bold = false;
    std::string_view language;  // none: the current one
    float letterWidth = 0;      // of every letter, in parts of the size; 0: each has its own
};

struct TextLayout {
    struct Placed {
        Fonts::Glyph glyph;
        float x;  // from the line's left edge
        float size;
        Color color;  // of its own
        bool hasColor;
        bool bold;
        bool struck;
        float advance;
    };
    struct Line {
        size_t first, last;  // glyphs
        float width;
        float baseline;  // below the upper edge of the text
    };

    std::vector<Placed> glyphs;
    std::vector<Line> lines;
    Vec2 size;

    void Lay(std::string_view text, const TextStyle& style);
};

}  // namespace Olvo
