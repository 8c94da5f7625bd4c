/*
 * Finds the tiles of a picture that are of one opaque colour, and later turns them into rectangles
 * to draw. `Of` writes one character per tile, row by row from the top: a dot for a pictured tile,
 * or a letter that is an index into the list of colours. `Patches` reads the same string, so both
 * must agree on tile size and letters.
 */
#include "engine/assets/Mosaic.h"

#include <algorithm>
#include <cstring>
#include <optional>

namespace Olvo::Mosaic {

static constexpr int TILE = 16;            // pixels
static constexpr int REACH = 2;            // of smoothing, beyond a tile's edge
static constexpr int FEWEST_TILES = 1000;  // of a picture that is worth it
static constexpr char PICTURED = '.', FIRST_COLOUR = 'a';
static constexpr size_t MOST_COLOURS = 26;

// Rounds up, so a partial tile at the edge counts: 1000 pixels make 63 tiles, the last one 8
// pixels wide.
static int TilesIn(int pixels) { return (pixels + TILE - 1) / TILE; }

// As 0xRRGGBB, when the tile and its surroundings are of one colour that hides what is behind it.
static std::optional<int32_t> PlainColour(const uint8_t* pixels, int width, int height, int column, int row) {
    // The examined area reaches into the neighbours, so that smoothing at the edge of a plain tile
    // would not mix in another colour. Column 1 looks at pixels 14 to 33; at the picture's border
    // the area is cut off.
    const int left = std::max(column * TILE - REACH, 0), right = std::min((column + 1) * TILE + REACH, width);
    const int top = std::max(row * TILE - REACH, 0), bottom = std::min((row + 1) * TILE + REACH, height);
    const size_t pitch = size_t(width) * 4, length = size_t(right - left) * 4;
    const uint8_t* first = pixels + size_t(top) * pitch + size_t(left) * 4;
    // Comparing the row with itself shifted by one pixel shows that each pixel equals the one
    // before it. The rows below then need only equal this first one, which also carries over its
    // full opacity.
    if (first[3] != 255 || std::memcmp(first, first + 4, length - 4) != 0) return {};
    for (int y = 1; y < bottom - top; y++)
        if (std::memcmp(first, first + size_t(y) * pitch, length) != 0) return {};
    return first[0] << 16 | first[1] << 8 | first[2];
}

Rec<ArchiveMosaic> Of(std::span<const uint8_t> pixels, int width, int height) {
    const int columns = TilesIn(width), count = columns * TilesIn(height);
    // 512 by 512 pixels give 1024 tiles and go on; 496 by 512 give 992 and stop here.
    if (count < FEWEST_TILES) return {};
    ArchiveMosaic mosaic;
    std::string tiles(size_t(count), PICTURED);
    for (int i = 0; i < count; i++) {
        const std::optional<int32_t> colour = PlainColour(pixels.data(), width, height, i % columns, i / columns);
        if (!colour) continue;
        const size_t number = size_t(std::ranges::find(mosaic.colours, *colour) - mosaic.colours.begin());
        // True only for a new colour when all 26 letters are taken. Such a tile stays pictured.
        if (number == MOST_COLOURS) continue;
        if (number == mosaic.colours.size()) mosaic.colours.push_back(*colour);
        tiles[size_t(i)] = char(FIRST_COLOUR + number);
    }
    // Of 1024 tiles at most 682 may be pictured.
    if (std::ranges::count(tiles, PICTURED) > count * 2 / 3) return {};
    mosaic.tiles = tiles;
    return Rec<ArchiveMosaic>::New(std::move(mosaic));
}

std::vector<Patch> Patches(const ArchiveMosaic& mosaic, int width, int height) {
    constexpr char TAKEN = 0;
    const int columns = TilesIn(width), rows = TilesIn(height);
    // A copy, because tiles are struck out as rectangles take them.
    std::string tiles = mosaic.tiles;
    if (width < 1 || height < 1 || int64_t(tiles.size()) != int64_t(columns) * rows) return {};
    // Tile rows count downwards but the result counts upwards, so row 0 is at height 1. Edges
    // beyond the picture are pulled back to it, so the last partial tile ends exactly at 1 or 0.
    const auto corner = [&](int column, int row) {
        return Vec2{float(std::min(column * TILE, width)) / float(width),
                    1 - float(std::min(row * TILE, height)) / float(height)};
    };
    std::vector<Patch> plain, pictured;
    for (int i = 0; i < columns * rows; i++) {
        char* const first = tiles.data() + i;
        const char kind = *first;
        if (kind == TAKEN) continue;
        const int column = i % columns, row = i / columns;
        // Grows to the right first, then down while the whole run repeats. Struck-out tiles never
        // equal `kind`, so rectangles cannot overlap.
        int wide = 1, high = 1;
        while (column + wide < columns && first[wide] == kind) wide++;
        while (row + high < rows && std::memcmp(first, first + high * columns, size_t(wide)) == 0) high++;
        for (int y = 0; y < high; y++) std::memset(first + y * columns, TAKEN, size_t(wide));

        const Rect part{corner(column, row + high), corner(column + wide, row)};
        // A dot lies before 'a', so the number wraps round to a huge one and falls through to the
        // pictured ones, as does a letter without a colour.
        const size_t number = size_t(kind - FIRST_COLOUR);
        if (number < mosaic.colours.size()) plain.push_back({part, mosaic.colours[number]});
        else pictured.push_back({part});
    }
    plain.insert(plain.end(), pictured.begin(), pictured.end());
    return plain;
}

}  // namespace Olvo::Mosaic
