/*
 * Packs white glyph bitmaps into up to eight textures of 1024 by 1024 pixels. Add tries the pages
 * in turn and opens another when none has room; with eight full it clears them all and raises the
 * generation, which voids every place given out before. A page gathers changes in its own pixels,
 * and Use uploads them when the texture is next needed.
 */
#include "engine/draw/GlyphPages.h"

#include <SDL.h>

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/draw/Texture.h"

namespace Olvo {

static constexpr int SIDE = 1024;
static constexpr int MOST_PAGES = 8;
static constexpr int SPOT = 4;  // the white spot in the upper left corner

// Glyphs stand in rows, each as high as its first glyph needs.
class GlyphPage : public Texture {
public:
    GlyphPage() : Texture(SIDE, SIDE), pixels(size_t(SIDE) * SIDE * 4) { Clear(); }

    void Clear() {
        std::fill(pixels.begin(), pixels.end(), 0);
        for (int y = 0; y < SPOT; y++) std::fill_n(&pixels[size_t(y) * SIDE * 4], SPOT * 4, 255);
        rows = {{0, SPOT + 1, SPOT + 1}};
        changed = {{0, 0}, {SIDE, SIDE}};
    }

    bool Add(int glyphWidth, int glyphHeight, std::span<const uint8_t> coverage, Vec2& at) {
        // One pixel more each way leaves a gap, so that smoothing does not draw in a neighbour's
        // edge.
        Row* row = Find(glyphWidth + 1, glyphHeight + 1);
        if (!row) return false;
        for (int y = 0; y < glyphHeight; y++)
            for (int x = 0; x < glyphWidth; x++)
                std::fill_n(&pixels[(size_t(row->top + y) * SIDE + row->used + x) * 4], 4,
                            coverage[size_t(y) * glyphWidth + x]);
        at = {float(row->used), float(row->top)};
        const Rect part{at, at + Vec2{float(glyphWidth), float(glyphHeight)}};
        changed = changed.IsEmpty() ? part : changed.Joined(part);
        row->used += glyphWidth + 1;
        return true;
    }

    SDL_Texture* Use() override {
        if (!handle) {
            handle = Upload(SIDE, SIDE, pixels.data());
        } else if (!changed.IsEmpty()) {
            const SDL_Rect part{int(changed.min.x), int(changed.min.y), int(changed.Size().x), int(changed.Size().y)};
            SDL_UpdateTexture(handle, &part, &pixels[(size_t(part.y) * SIDE + part.x) * 4], SIDE * 4);
        }
        changed = {};
        return handle;
    }

private:
    struct Row {
        int top, height, used;
    };

    Row* Find(int glyphWidth, int glyphHeight) {
        Row* best = nullptr;
        // A row may be a quarter and two pixels higher than needed: for 20 pixels, rows of 20 to
        // 27 will do and the lowest wins. Small glyphs thus do not use up high rows.
        for (Row& row : rows)
            if (row.height >= glyphHeight && row.height <= glyphHeight + glyphHeight / 4 + 2 &&
                row.used + glyphWidth <= SIDE)
                if (!best || row.height < best->height) best = &row;
        const int top = rows.back().top + rows.back().height;
        if (best || top + glyphHeight > SIDE) return best;
        rows.push_back({top, glyphHeight, 0});
        return &rows.back();
    }

    std::vector<uint8_t> pixels;
    std::vector<Row> rows;
    Rect changed;
};

static std::vector<std::unique_ptr<GlyphPage>>& Pages() {
    static auto* pages = new std::vector<std::unique_ptr<GlyphPage>>();
    // Pages are held by pointer, so a texture handed out stays where it is when the list grows.
    if (pages->empty()) pages->push_back(std::make_unique<GlyphPage>());
    return *pages;
}

static int generation = 1;

Texture& GlyphPages::First() { return *Pages()[0]; }
Texture& GlyphPages::Page(int index) { return *Pages()[size_t(index)]; }
// The middle of the spot, 2 of 1024 pixels in, has white all around, so smoothing keeps it white.
Vec2 GlyphPages::White() { return Vec2{SPOT, SPOT} / (2 * SIDE); }
int GlyphPages::Generation() { return generation; }

GlyphPages::Place GlyphPages::Add(int width, int height, std::span<const uint8_t> coverage) {
    // What does not fit an empty page with its gap is refused here, or it would clear all pages
    // for nothing. The most is 1023 by 1018.
    if (width >= SIDE || height >= SIDE - SPOT - 1) return {};
    std::vector<std::unique_ptr<GlyphPage>>& pages = Pages();
    // The second round finds an empty page, a new or a cleared one, so two are enough.
    for (int round = 0; round < 2; round++) {
        for (size_t i = 0; i < pages.size(); i++) {
            Vec2 at;
            if (!pages[i]->Add(width, height, coverage, at)) continue;
            return {int(i), {at / SIDE, (at + Vec2{float(width), float(height)}) / SIDE}};
        }
        if (pages.size() < MOST_PAGES) {
            pages.push_back(std::make_unique<GlyphPage>());
            continue;
        }
        for (auto& page : pages) page->Clear();
        generation++;
    }
    return {};
}

}  // namespace Olvo
