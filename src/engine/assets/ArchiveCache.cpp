#include "engine/assets/ArchiveCache.h"

#include <algorithm>

#include "base/Files.h"
#include "base/HashUtil.h"
#include "base/Log.h"

namespace Olvo {

namespace fs = std::filesystem;

static fs::path& Folder() {
    static auto* folder = new fs::path("archives");
    return *folder;
}

void ArchiveCache::SetFolder(fs::path folder) { Folder() = std::move(folder); }

// Both become parts of a file's name.
bool CachedArchive::IsNamedSoundly() const {
    const auto isPlain = [](char c) { return (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '_'; };
    return !name.empty() && !version.empty() && std::ranges::all_of(name, isPlain) &&
           std::ranges::all_of(version, isPlain);
}

bool CachedArchive::Fits(const Bytes& content) const {
    if (crc != 0 && HashUtil::CreateCRC32(content) != crc) return false;
    return hash.empty() || HashUtil::CreateSHA256(content) == hash;
}

static fs::path PathOf(const CachedArchive& archive) { return Folder() / (archive.name + "-" + archive.version); }

std::string ArchiveCache::Find(const CachedArchive& archive) {
    if (!archive.IsNamedSoundly()) return {};
    const fs::path path = PathOf(archive);
    if (!Files::Exists(path)) return {};
    const std::optional<std::string> content = Files::Read(path);
    if (content && archive.Fits(Bytes(content->begin(), content->end()))) return path.string();
    Log::Warning("damaged in the cache: ", path.string());
    std::error_code failure;
    fs::remove_all(path, failure);
    return {};
}

std::string ArchiveCache::Keep(const CachedArchive& archive, const Bytes& content) {
    if (!archive.IsNamedSoundly() || !archive.Fits(content)) return {};
    Remove(archive.name);
    const fs::path path = PathOf(archive);
    std::error_code failure;
    fs::create_directories(Folder(), failure);
    const std::string_view text(reinterpret_cast<const char*>(content.data()), content.size());
    return Files::Write(path, text, Files::Worth::REPLACEABLE) ? path.string() : std::string();
}

static bool RemoveCached(const std::string& prefix) {
    std::error_code failure;
    bool isGone = true;
    for (const fs::directory_entry& entry : fs::directory_iterator(Folder(), failure))
        if (entry.path().filename().string().starts_with(prefix)) isGone &= fs::remove(entry.path(), failure);
    return isGone;
}

bool ArchiveCache::Remove(const std::string& name) { return RemoveCached(name + "-"); }
bool ArchiveCache::Clear() { return RemoveCached(""); }

}  // namespace Olvo
