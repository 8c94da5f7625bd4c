#include "engine/assets/ArchiveWriter.h"

#include <zlib.h>

#include <cstring>
#include <filesystem>
#include <fstream>

#include "base/Json.h"

namespace Olvo {

ArchiveWriter::Piece ArchiveWriter::Pack(std::span<const uint8_t> raw) {
    Piece piece;
    z_stream stream{};
    deflateInit2(&stream, 6, Z_DEFLATED, -15, 9, Z_DEFAULT_STRATEGY);
    piece.packed.resize(deflateBound(&stream, uLong(raw.size())));
    stream.next_in = const_cast<uint8_t*>(raw.data());
    stream.avail_in = uInt(raw.size());
    stream.next_out = piece.packed.data();
    stream.avail_out = uInt(piece.packed.size());
    deflate(&stream, Z_FINISH);
    piece.packed.resize(stream.total_out);
    deflateEnd(&stream);
    piece.facts.size = int32_t(piece.packed.size());
    piece.facts.rawSize = int32_t(raw.size());
    piece.facts.crc = uint32_t(crc32(0, piece.packed.data(), uInt(piece.packed.size())));
    return piece;
}

int64_t ArchiveWriter::Append(Piece piece) {
    const int64_t offset = end;
    end += int64_t(piece.packed.size());
    pieces.push_back(std::move(piece.packed));
    return offset;
}

void ArchiveWriter::AddAsset(std::string_view folder, std::string_view name, Piece piece) {
    ArchiveAsset& asset = index.assets.emplace_back();
    static_cast<ArchivePiece&>(asset) = piece.facts;
    asset.folder = folder;
    asset.name = name;
    asset.offset = Append(std::move(piece));
}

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

    const std::string draft = path + ".new";
    std::ofstream out(draft, std::ios::binary);
    auto put = [&out](const void* bytes, size_t size) { out.write(static_cast<const char*>(bytes), std::streamsize(size)); };
    put(ARCHIVE_MAGIC, sizeof ARCHIVE_MAGIC);
    for (const Bytes& piece : pieces) put(piece.data(), piece.size());
    put(packed.packed.data(), packed.packed.size());
    put(&tail, sizeof tail);
    out.close();
    std::error_code failure;
    if (out) std::filesystem::rename(draft, path, failure);
    return out && !failure;
}

}  // namespace Olvo
