#pragma once
// Whole files on a disk that may be full, faulty or switched off at any moment. Nothing here throws or logs, so any
// thread may call it.

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Olvo::Files {

using Path = std::filesystem::path;

enum class Worth {
    PRECIOUS,     // on the disk when the call returns
    REPLACEABLE,  // a power cut may damage it: its reader checks it
};

std::optional<std::string> Read(const Path& path);  // none: missing, a folder, a bad sector

// Either the old or the new content stands there, whatever happens. Only its owner can read it.
bool Write(const Path& path, std::string_view content, Worth worth = Worth::PRECIOUS);
bool Replace(const Path& path, const Path& finished);  // the same for a file that somebody else has written
void MakeFolder(const Path& folder);

bool Exists(const Path& path);
Path FreeName(const Path& path, std::string_view ending);  // farm.old, else farm.old-2, ...
std::optional<Path> SetAside(const Path& damaged);         // its new name, which ends in .damaged

// Off for data that is thrown away afterwards: nobody waits for the disk then.
void SetSyncing(bool on);
bool IsSyncing();

// One process at a time, for as long as this lives.
class FolderLock {
public:
    explicit FolderLock(const Path& folder);  // waits for one that is leaving, and a little for any other
    FolderLock(const FolderLock&) = delete;
    ~FolderLock();
    bool IsHeldByAnother() const { return isHeldByAnother; }
    void Leave() const;  // it is kept a while longer, and others wait for it

private:
    int handle;
    bool isHeldByAnother = false;
};

}  // namespace Olvo::Files
