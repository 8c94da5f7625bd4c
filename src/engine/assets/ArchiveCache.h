#pragma once
// Downloaded files on the device, one version of each name. What is read from here has been checked.

#include <cstdint>
#include <filesystem>
#include <string>

#include "base/Disk.h"
#include "base/Types.h"

namespace Olvo {

struct CachedArchive {
    std::string name;     // "deco"
    std::string version;  // letters and digits: a number or the hash
    std::string hash;     // SHA-256 of the content, empty when nobody told it
    uint32_t crc = 0;     // 0: the same

    bool IsNamedSoundly() const;
    bool Fits(const Bytes& content) const;
};

class ArchiveCache {
public:
    static void SetFolder(std::filesystem::path folder);

    struct Found {
        std::string path;         // of exactly this version, else empty
        bool wasDamaged = false;  // and is removed
    };
    static Disk::Job<Found> Find(const CachedArchive& archive);
    struct Kept {
        std::string path;        // empty when the content is not what it should be, or
        bool lacksRoom = false;  // can't be written
    };
    static Disk::Job<Kept> Keep(const CachedArchive& archive, Bytes content);  // replaces every other version
    static Disk::Job<bool> Remove(const std::string& name);                    // every version; false when one stays
    static Disk::Job<bool> Clear();                                            // all of them, the same
};

}  // namespace Olvo
