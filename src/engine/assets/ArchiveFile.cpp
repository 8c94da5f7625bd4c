/*
 * Opens an archive once and reads its pieces by offset, checking each before it is handed on.
 * ReadIndex goes first from both ends of the file, magic and tail, to the index, which tells where
 * the other pieces lie. IsSound must have accepted a piece before it is read, because buffers are
 * sized from its numbers.
 */
#include "engine/assets/ArchiveFile.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>
#include <zstd.h>

#include <algorithm>
#include <cstring>

#include "base/Json.h"

namespace Olvo {

static constexpr int64_t LARGEST_PIECE = 256 << 20;  // raw

// If opening fails, `size` stays 0, which ReadIndex reports as "not there"; an empty file gets the
// same answer.
ArchiveFile::ArchiveFile(const std::string& path) : handle(open(path.c_str(), O_RDONLY | O_CLOEXEC)) {
    struct stat facts;
    if (handle >= 0 && fstat(handle, &facts) == 0) size = facts.st_size;
}

ArchiveFile::~ArchiveFile() {
    if (handle >= 0) close(handle);
}

bool ArchiveFile::ReadBytes(int64_t offset, void* into, size_t count) const {
    for (size_t done = 0; done < count;) {
        // pread may give fewer bytes than asked, hence the loop; 0 means the file ended early. It
        // takes its own offset and leaves the file position alone.
        const ssize_t got = pread(handle, static_cast<char*>(into) + done, count - done, offset + int64_t(done));
        if (got <= 0) return false;
        done += size_t(got);
    }
    return true;
}

bool ArchiveFile::ReadPacked(const ArchivePiece& piece, Bytes& packed) const {
    packed.resize(size_t(piece.size));
    return ReadBytes(piece.offset, packed.data(), packed.size()) &&
           crc32(0, packed.data(), uInt(packed.size())) == piece.crc;
}

bool ArchiveFile::ReadPiece(const ArchivePiece& piece, uint8_t* into) const {
    Bytes packed;
    // On failure zstd returns an error code instead of a length, which fails this comparison too.
    // `into` must have room for rawSize bytes.
    return ReadPacked(piece, packed) &&
           ZSTD_decompress(into, size_t(piece.rawSize), packed.data(), packed.size()) == size_t(piece.rawSize);
}

bool ArchiveFile::IsSound(const ArchivePiece& piece) const {
    // Subtracts instead of adding offset and size, which could overflow. In a file of 1000 bytes,
    // a piece at 900 may have at most 100.
    return piece.offset >= 0 && piece.size >= 0 && piece.rawSize >= 0 && piece.rawSize <= LARGEST_PIECE &&
           piece.offset <= size && piece.size <= size - piece.offset;
}

const char* ArchiveFile::ReadIndex(Rec<ArchiveIndex>& index) const {
    if (size == 0) return "not there";
    char magic[sizeof ARCHIVE_MAGIC];
    ArchiveTail tail;
    if (size < int64_t(sizeof magic + sizeof tail) || !ReadBytes(0, magic, sizeof magic) ||
        !ReadBytes(size - int64_t(sizeof tail), &tail, sizeof tail) ||
        std::memcmp(magic, ARCHIVE_MAGIC, sizeof magic) ||
        std::memcmp(tail.magic, ARCHIVE_TAIL_MAGIC, sizeof tail.magic))
        return "no archive, or cut short";

    ArchivePiece piece;
    // The tail holds unsigned numbers. One too large for the signed field turns negative, such as
    // 4294967295 into -1, and IsSound refuses it.
    piece.offset = int64_t(tail.indexOffset);
    piece.size = int32_t(tail.indexSize);
    piece.rawSize = int32_t(tail.indexRawSize);
    piece.crc = tail.indexCrc;
    if (!IsSound(piece)) return "damaged";
    std::string text(size_t(piece.rawSize), ' ');
    if (!ReadPiece(piece, reinterpret_cast<uint8_t*>(text.data()))) return "damaged";
    index = JsonUtil::ToObject<ArchiveIndex>(text);
    return index.IsNull() ? "damaged" : nullptr;
}

}  // namespace Olvo
