#pragma once
// Reads the pieces of a packed archive and checks them.

#include <cstdint>
#include <functional>
#include <string>

#include "engine/assets/ArchiveFormat.h"

namespace Olvo {

class ArchiveFile {
public:
    explicit ArchiveFile(const std::string& path);
    ~ArchiveFile();
    ArchiveFile(const ArchiveFile&) = delete;

    int64_t Size() const { return size; }
    bool ReadBytes(int64_t offset, void* into, size_t count) const;
    bool IsSound(const ArchivePiece& piece) const;                   // lies within the file
    bool ReadPiece(const ArchivePiece& piece, uint8_t* into) const;  // false when damaged
    // Gives a page strip by strip, with the number of its first row. False when damaged; some strips may have come
    // then.
    bool ReadPage(const ArchivePage& page,
                  const std::function<void(int row, int rows, const uint8_t* rgba)>& take) const;
    const char* ReadIndex(Rec<ArchiveIndex>& index) const;  // what is wrong, or none

private:
    int handle;
    int64_t size = 0;
};

}  // namespace Olvo
