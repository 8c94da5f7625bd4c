/*
 * Keeps archives as files called name-version in one folder and does the disk work in jobs handed
 * to Disk. Finding and keeping both compare the content with the sums the caller gives, so a file
 * that no longer matches is removed and wrong content is not written. The paths are worked out
 * before a job is handed over, so a later SetFolder does not redirect it.
 */
#include "engine/assets/ArchiveCache.h"

#include <algorithm>

#include "base/Files.h"
#include "base/HashUtil.h"

namespace Olvo {

namespace fs = std::filesystem;

static fs::path& Folder() {
    static auto* folder = new fs::path("archives");
    return *folder;
}

void ArchiveCache::SetFolder(fs::path folder) { Folder() = std::move(folder); }

// Both become parts of a file's name.
bool CachedArchive::IsNamedSoundly() const {
    // Dots and slashes are barred, so the path can't leave the folder. So is the hyphen, which
    // makes the prefix "deco-" match only versions of "deco".
    const auto isPlain = [](char c) { return (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '_'; };
    return !name.empty() && !version.empty() && std::ranges::all_of(name, isPlain) &&
           std::ranges::all_of(version, isPlain);
}

bool CachedArchive::Fits(const Bytes& content) const {
    // A sum that was not told is skipped; with neither told, any content fits.
    if (crc != 0 && HashUtil::CreateCRC32(content) != crc) return false;
    return hash.empty() || HashUtil::CreateSHA256(content) == hash;
}

static fs::path PathOf(const CachedArchive& archive) { return Folder() / (archive.name + "-" + archive.version); }

static bool RemoveCached(const fs::path& folder, const std::string& prefix) {
    std::error_code failure;
    bool isGone = true;
    // A missing folder gives the end at once and so counts as gone. One file that can't be removed
    // makes the result false, but the others are still tried. An empty prefix matches every entry.
    for (fs::directory_iterator at(folder, failure), end; at != end; at.increment(failure))
        if (at->path().filename().string().starts_with(prefix)) isGone &= fs::remove(at->path(), failure);
    return isGone;
}

Disk::Job<ArchiveCache::Found> ArchiveCache::Find(const CachedArchive& archive) {
    return Disk::Do([archive, path = PathOf(archive)]() -> Found {
        if (!archive.IsNamedSoundly() || !Files::Exists(path)) return {};
        const std::optional<std::string> content = Files::Read(path);
        // A file that exists but can't be read is treated like one with wrong sums.
        if (content && archive.Fits(Bytes(content->begin(), content->end()))) return {path};
        std::error_code failure;
        fs::remove_all(path, failure);
        return {"", true};
    });
}

Disk::Job<ArchiveCache::Kept> ArchiveCache::Keep(const CachedArchive& archive, Bytes content) {
    return Disk::Do([archive, content = std::move(content), path = PathOf(archive)]() -> Kept {
        if (!archive.IsNamedSoundly() || !archive.Fits(content)) return {};
        // The new content has passed its check by now. The old versions go before the write, so if
        // that fails none is left.
        RemoveCached(path.parent_path(), archive.name + "-");
        std::error_code failure;
        fs::create_directories(path.parent_path(), failure);
        const std::string_view text(reinterpret_cast<const char*>(content.data()), content.size());
        return Files::Write(path, text, Files::Worth::REPLACEABLE) ? Kept{path} : Kept{"", true};
    });
}

Disk::Job<bool> ArchiveCache::Remove(const std::string& name) {
    return Disk::Do([folder = Folder(), name] { return RemoveCached(folder, name + "-"); });
}

Disk::Job<bool> ArchiveCache::Clear() {
    return Disk::Do([folder = Folder()] { return RemoveCached(folder, ""); });
}

}  // namespace Olvo
