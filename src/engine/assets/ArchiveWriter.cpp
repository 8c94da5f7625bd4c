/*
 * Gathers compressed pieces in memory and writes them out as one archive. Each added asset or page
 * gets its place in the file at once, because the pieces are later written in the order they were
 * added. The index describing them is only turned into JSON and packed in `Write`, so everything
 * must be added before that. The layout is the magic, the pieces, the packed index, then a tail of
 * fixed size that tells where the index lies.
 */
#include "engine/assets/ArchiveWriter.h"

#include <unistd.h>
#include <zlib.h>
#include <zstd.h>

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <memory>

#include "base/Json.h"

namespace Olvo {

// Adds one zstd frame after what `into` already holds: it grows by the worst case, then is cut to
// the size really written. Each thread reuses its own context, since a context may not serve two
// threads at once.
static void Compress(std::span<const uint8_t> raw, int level, Bytes& into) {
    static thread_local const std::unique_ptr<ZSTD_CCtx, size_t (*)(ZSTD_CCtx*)> context(ZSTD_createCCtx(),
                                                                                         ZSTD_freeCCtx);
    const size_t from = into.size();
    into.resize(from + ZSTD_compressBound(raw.size()));
    into.resize(from +
                ZSTD_compressCCtx(context.get(), &into[from], into.size() - from, raw.data(), raw.size(), level));
}

// The checksum covers the packed bytes, so a piece can be checked before it is unpacked.
static ArchiveWriter::Piece Finish(Bytes packed, size_t rawSize) {
    ArchiveWriter::Piece piece{std::move(packed), {}};
    piece.facts.size = int32_t(piece.packed.size());
    piece.facts.rawSize = int32_t(rawSize);
    piece.facts.crc = uint32_t(crc32(0, piece.packed.data(), uInt(piece.packed.size())));
    return piece;
}

ArchiveWriter::Piece ArchiveWriter::Pack(std::span<const uint8_t> raw, int level) {
    Bytes packed;
    Compress(raw, level, packed);
    return Finish(std::move(packed), raw.size());
}

ArchiveWriter::Piece ArchiveWriter::PackPage(std::span<const uint8_t> rgba, int width) {
    // The bytes in a full strip; the last one may be shorter. `width` must be above zero, or the
    // loop would never advance.
    const size_t strip = size_t(width) * 4 * PAGE_STRIP;
    Bytes packed;
    for (size_t from = 0; from < rgba.size(); from += strip)
        Compress(rgba.subspan(from, std::min(strip, rgba.size() - from)), THOROUGH, packed);
    return Finish(std::move(packed), rgba.size());
}

// Offsets count from the start of the file, so the first piece lies right behind the magic. After
// pieces of 100 and 40 bytes `end` has grown by 140.
int64_t ArchiveWriter::Append(Piece piece) {
    const int64_t offset = end;
    end += int64_t(piece.packed.size());
    pieces.push_back(std::move(piece.packed));
    return offset;
}

void ArchiveWriter::AddAsset(std::string_view folder, std::string_view name, Piece piece) {
    ArchiveAsset& asset = index.assets.emplace_back();
    // The facts are copied before the piece is moved away, and the offset is set last, as this
    // assignment would overwrite it.
    static_cast<ArchivePiece&>(asset) = piece.facts;
    asset.folder = folder;
    asset.name = name;
    asset.offset = Append(std::move(piece));
}

// `atlas.pages` must already have an entry for each of `pages`, in the same order.
void ArchiveWriter::AddAtlas(ArchiveAtlas atlas, std::vector<Piece> pages) {
    for (size_t i = 0; i < pages.size(); i++) {
        static_cast<ArchivePiece&>(atlas.pages[i]) = pages[i].facts;
        atlas.pages[i].offset = Append(std::move(pages[i]));
    }
    index.atlases.push_back(std::move(atlas));
}

bool ArchiveWriter::Write(const std::string& path) const {
    const std::string text = JsonUtil::ToJson(index);
    const Piece packed = Pack({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
    ArchiveTail tail{};
    tail.indexOffset = uint64_t(end);
    tail.indexSize = uint32_t(packed.facts.size);
    tail.indexRawSize = uint32_t(packed.facts.rawSize);
    tail.indexCrc = packed.facts.crc;
    std::memcpy(tail.magic, ARCHIVE_TAIL_MAGIC, sizeof tail.magic);

    // The draft stands beside the target, so the rename stays within one file system and replaces
    // an older archive in one step. The process id keeps two writers apart.
    const std::string draft = path + "." + std::to_string(getpid()) + ".new";
    std::ofstream out(draft, std::ios::binary);
    auto put = [&out](const void* bytes, size_t size) {
        out.write(static_cast<const char*>(bytes), std::streamsize(size));
    };
    put(ARCHIVE_MAGIC, sizeof ARCHIVE_MAGIC);
    for (const Bytes& piece : pieces) put(piece.data(), piece.size());
    put(packed.packed.data(), packed.packed.size());
    put(&tail, sizeof tail);
    // Closing flushes what is still buffered, so a full disk shows in `out` before the rename.
    out.close();
    std::error_code failure;
    if (out) std::filesystem::rename(draft, path, failure);
    return out && !failure;
}

}  // namespace Olvo
