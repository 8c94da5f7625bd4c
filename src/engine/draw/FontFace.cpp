/*
 * Opens font files with FreeType and turns glyphs into coverage bitmaps on the glyph pages. Draw
 * looks in one table shared by all faces and calls Make only for a look not drawn yet; Make loads
 * the outline, thickens it, strokes it if asked, renders it and hands it to GlyphPages. The table
 * is good only as long as the pages are, so Drawn empties it when their generation has changed.
 */
#include "engine/draw/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>
#include <unordered_map>
#include <vector>

#include "base/Log.h"

namespace Olvo {

static constexpr float BOLD = 0.02f;    // what <b> adds to the strokes
static constexpr float LARGEST = 1000;  // pixels

static FT_Library Library() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

FontFace* FontFace::Open(const std::string& path, float weight) {
    static int count = 0;
    FT_Face face = nullptr;
    if (FT_New_Face(Library(), path.c_str(), 0, &face) != 0 || !FT_IS_SCALABLE(face)) {
        Log::Warning("no font can be read from ", path);
        return nullptr;
    }
    FT_Select_Charmap(face, FT_ENCODING_UNICODE);
    auto* opened = new FontFace();
    opened->face = face;
    opened->number = count++;
    opened->weight = weight;
    return opened;
}

uint32_t FontFace::GlyphOf(char32_t character) const { return FT_Get_Char_Index(face, character); }

float FontFace::Advance(uint32_t glyph) const {
    FT_Fixed advance = 0;
    FT_Get_Advance(face, glyph, FT_LOAD_NO_SCALE, &advance);
    // Unscaled advances come in font units: 600 of 1000 to the em make 0.6.
    return float(advance) / face->units_per_EM;
}

// --- Drawing -------------------------------------------------------------------------------

static std::unordered_map<uint64_t, FontFace::Shape>& Drawn() {
    static auto* drawn = new std::unordered_map<uint64_t, FontFace::Shape>();
    static int generation = GlyphPages::Generation();
    if (generation != GlyphPages::Generation()) drawn->clear();
    generation = GlyphPages::Generation();
    return *drawn;
}

const FontFace::Shape& FontFace::Draw(const Look& look) {
    const auto quarters = [](float pixels) { return uint64_t(std::lround(pixels * 4)); };
    // Sizes and outlines count in quarters of a pixel, so 20 and 20.1 pixels share the shape drawn
    // first. The face number has eight bits and must stay below 256, or it would run into the
    // outline.
    const uint64_t key = uint64_t(look.glyph) << 40 | quarters(std::min(look.pixels, LARGEST)) << 24 |
                         quarters(std::min(look.outline, 100.0f)) << 12 | uint64_t(number) << 4 |
                         uint64_t(look.phase) << 1 | look.bold;
    const auto found = Drawn().find(key);
    if (found != Drawn().end()) return found->second;
    const Shape shape = Make(look);  // may empty the table
    // Drawn is called again so that a table gone stale in Make is emptied before the new shape
    // goes in. The reference lasts until the next emptying.
    return Drawn()[key] = shape;
}

FontFace::Shape FontFace::Make(const Look& look) {
    const float pixels = std::min(look.pixels, LARGEST);
    FT_Set_Char_Size(face, 0, FT_F26Dot6(std::lround(pixels * 64)), 72, 72);
    if (FT_Load_Glyph(face, look.glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0) return {};
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return {};

    // Thicker to both sides of the line, not only to the upper right. Lying strokes get half of it: Chinese characters
    // stack so many of them that the gaps would close.
    const auto thicker = FT_Pos(std::lround((weight + (look.bold ? BOLD : 0)) * pixels * 64));
    FT_Outline& outline = face->glyph->outline;
    // Emboldening grows the outline to the right and up, so the shift takes half of it back. At 50
    // pixels a weight of 0.03 gives 96 units, 64 to a pixel: 96 wider and 48 higher, moved 48 left
    // and 24 down.
    if (thicker > 0) FT_Outline_EmboldenXY(&outline, thicker, thicker / 2);
    FT_Outline_Translate(&outline, look.phase * 16 - thicker / 2, -thicker / 4);

    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(face->glyph, &glyph) != 0) return {};
    if (look.outline > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(Library(), &stroker);
        FT_Stroker_Set(stroker, FT_Fixed(std::lround(look.outline * 64)), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        // Keeps only the outer border, so the glyph comes out filled and grown by the width on
        // every side.
        FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    Shape shape;
    // Success puts the bitmap in the outline's place and frees the outline; after a failure the
    // outline is still there. Either way one glyph is left to free below.
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
        const FT_Bitmap& bitmap = drawn->bitmap;
        std::vector<uint8_t> coverage(size_t(bitmap.width) * bitmap.rows);
        for (unsigned y = 0; y < bitmap.rows; y++)
            std::copy_n(bitmap.buffer + ptrdiff_t(y) * bitmap.pitch, bitmap.width, &coverage[size_t(y) * bitmap.width]);
        if (!coverage.empty()) shape.place = GlyphPages::Add(int(bitmap.width), int(bitmap.rows), coverage);
        shape.offset = {float(drawn->left), -float(drawn->top)};
        shape.size = {float(bitmap.width), float(bitmap.rows)};
    }
    FT_Done_Glyph(glyph);
    return shape;
}

}  // namespace Olvo
