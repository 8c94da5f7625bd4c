#pragma once
// Writes packed archives; used by olvo-pack and by tests.

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/ArchiveFormat.h"

namespace Olvo {

class ArchiveWriter {
public:
    struct Piece {
        Bytes packed;
        ArchivePiece facts;  // all but the offset
    };
    static constexpr int THOROUGH = 12, QUICK = 1;
    static Piece Pack(std::span<const uint8_t> raw, int level = THOROUGH);
    static Piece PackPage(std::span<const uint8_t> rgba, int width);  // in strips that can be read one by one

    void AddAsset(std::string_view folder, std::string_view name, Piece piece);
    void AddAtlas(ArchiveAtlas atlas, std::vector<Piece> pages);

    // The file appears whole or not at all.
    bool Write(const std::string& path) const;

private:
    int64_t Append(Piece piece);

    ArchiveIndex index;
    std::vector<Bytes> pieces;
    int64_t end = sizeof ARCHIVE_MAGIC;
};

}  // namespace Olvo
