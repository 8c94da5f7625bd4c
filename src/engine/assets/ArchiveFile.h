#pragma once
// Reads the pieces of a packed archive and checks them.

#include <cstdint>
#include <string>

#include "engine/assets/ArchiveFormat.h"

namespace Olvo {

class ArchiveFile {
public:
    explicit ArchiveFile(const std::string& path);
    ~ArchiveFile();
    ArchiveFile(const ArchiveFile&) = delete;

    bool ReadBytes(int64_t offset, void* into, size_t count) const;
    bool IsSound(const ArchivePiece& piece) const;                    // lies within the file
    bool ReadPiece(const ArchivePiece& piece, uint8_t* into) const;   // false when damaged
    bool ReadPacked(const ArchivePiece& piece, Bytes& packed) const;  // as it is stored; false when damaged
    const char* ReadIndex(Rec<ArchiveIndex>& index) const;            // what is wrong, or none

private:
    int handle;
    int64_t size = 0;
};

}  // namespace Olvo
