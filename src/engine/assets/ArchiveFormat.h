#pragma once
// The file: MAGIC, the pieces one after another, the index as JSON, and an ArchiveTail.

#include <cstdint>

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo {

constexpr char ARCHIVE_MAGIC[8] = {'O', 'L', 'V', 'O', 'P', 'A', 'K', '2'};

struct ArchiveTail {
    uint64_t indexOffset;
    uint32_t indexSize, indexRawSize, indexCrc;
    char magic[4];
};
constexpr char ARCHIVE_TAIL_MAGIC[4] = {'T', 'A', 'I', 'L'};

// A piece of the file, compressed with zstd. The check sum is that of the compressed bytes.
struct ArchivePiece {
    int64_t offset = 0;
    int32_t size = 0;
    int32_t rawSize = 0;
    uint32_t crc = 0;
    FIELDS(ArchivePiece, offset, size, rawSize, crc)
};

struct ArchiveAsset : ArchivePiece {
    using Base = ArchivePiece;
    Str folder, name;
    FIELDS(ArchiveAsset, folder, name)
};

// Premultiplied RGBA, compressed in strips of so many rows, each by itself.
constexpr int PAGE_STRIP = 128;
struct ArchivePage : ArchivePiece {
    using Base = ArchivePiece;
    int32_t width = 0, height = 0;
    FIELDS(ArchivePage, width, height)
};

struct ArchiveMosaic {
    List<int32_t> colours;  // 0xRRGGBB
    Str tiles;              // in rows from the top: `a` for the first colour and so on, `.` for what is not plain
    FIELDS(ArchiveMosaic, colours, tiles)
};

struct ArchiveSprite {
    Str name;
    int32_t page = 0;
    List<float> rect;                // pixels in the page: left, top, width, height
    List<float> size, pivot, shown;  // shown: left, bottom, right, top
    List<float> border, outline;     // may be absent
    List<float> hull;                // x, y in turn; may be absent
    Rec<ArchiveMosaic> mosaic;       // may be absent
    FIELDS(ArchiveSprite, name, page, rect, size, pivot, shown, border, outline, hull, mosaic)
};

// An atlas may stand in an archive several times, each drawn for other windows, the coarsest first.
struct ArchiveAtlas {
    Str name;
    float scale = 1;         // pixels for each unit
    int32_t upToHeight = 0;  // of the window, in pixels; 0: any
    bool hasHalves = false;  // the second half of the pages are the first ones again, half as wide and high
    bool stays = false;      // its pages stay in memory while nothing of them is shown
    List<ArchivePage> pages;
    List<ArchiveSprite> sprites;
    FIELDS(ArchiveAtlas, name, scale, upToHeight, hasHalves, stays, pages, sprites)
};

struct ArchiveIndex {
    List<ArchiveAsset> assets;
    List<ArchiveAtlas> atlases;
    FIELDS(ArchiveIndex, assets, atlases)
};

// What olvo-pack tells of the archives it wrote: manifest.json, and the asset ("manifest", "AssetBundleManifest") of
// the archive manifest.ab.
struct ArchiveFacts {
    Str name;  // "deco.ab"
    Str hash;  // SHA-256 of the file
    int32_t size = 0;
    uint32_t crc = 0;
    FIELDS(ArchiveFacts, name, hash, size, crc)
};

struct ArchiveManifest {
    List<ArchiveFacts> archives;
    FIELDS(ArchiveManifest, archives)
};

}  // namespace Olvo
