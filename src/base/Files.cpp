/*
 * Reads and writes whole files with POSIX calls and reports failure by the result alone. New
 * content goes to a second file, which is renamed over the old one when it is complete, so a
 * reader finds one or the other. For precious files the content and then the folder are synced
 * around that rename. The same folders can be locked against other processes with flock.
 */
#include "base/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <chrono>
#include <cstdio>
#include <thread>

namespace Olvo::Files {

static std::atomic<bool> isSyncing = true;

void SetSyncing(bool on) { isSyncing = on; }
bool IsSyncing() { return isSyncing; }

// A folder can be opened but not read, so it ends as none through the failing read. The size only
// reserves memory; reading goes on until the end of the file.
std::optional<std::string> Read(const Path& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return std::nullopt;
    std::string content;
    std::error_code failure;
    if (const auto size = std::filesystem::file_size(path, failure); !failure) content.reserve(size);
    char piece[1 << 16];
    ssize_t got = 0;
    while ((got = read(file, piece, sizeof piece)) > 0 || (got < 0 && errno == EINTR))
        if (got > 0) content.append(piece, size_t(got));
    close(file);
    if (got < 0) return std::nullopt;
    return content;
}

// Of a file or a folder. Some file systems can't sync a folder, and have no need to.
static bool SyncPath(const Path& path) {
    if (!isSyncing) return true;
    // The parent of a bare name such as "farm" is an empty path, which means the current folder.
    const int file = open(path.empty() ? "." : path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return false;
    const bool isSynced = fsync(file) == 0 || errno == EINVAL;
    close(file);
    return isSynced;
}

// O_EXCL fails if the name is already taken, even by a link, so nothing existing is written
// through. A write may take only part of the content, and the loop goes on with the rest.
static bool WriteNewFile(const Path& path, std::string_view content) {
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    if (file < 0) return false;
    while (!content.empty()) {
        const ssize_t written = write(file, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) break;
        content.remove_prefix(size_t(written));
    }
    // close comes first, so that the file is closed even when content is left over.
    return close(file) == 0 && content.empty();
}

// The content must reach the disk before the name points to it, or a power cut could leave the new
// name with missing data. The folder is synced last, because the rename itself is stored there.
bool Replace(const Path& path, const Path& finished) {
    return SyncPath(finished) && std::rename(finished.c_str(), path.c_str()) == 0 && SyncPath(path.parent_path());
}

bool Write(const Path& path, std::string_view content, Worth worth) {
    const Path fresh = path.string() + ".new";
    // A file left by an interrupted write would make O_EXCL fail.
    unlink(fresh.c_str());
    if (WriteNewFile(fresh, content) &&
        (worth == Worth::PRECIOUS ? Replace(path, fresh) : std::rename(fresh.c_str(), path.c_str()) == 0))
        return true;
    unlink(fresh.c_str());
    return false;
}

// Makes the parents first. The recursion ends at an existing folder, an empty path or the root,
// which would be its own parent.
void MakeFolder(const Path& folder) {
    if (folder.empty() || Exists(folder)) return;
    if (folder.has_relative_path()) MakeFolder(folder.parent_path());
    std::error_code failure;
    if (std::filesystem::create_directory(folder, failure)) SyncPath(folder.parent_path());
}

bool Exists(const Path& path) {
    std::error_code failure;
    // Doesn't follow links, so a link that leads nowhere still counts as existing and FreeName
    // passes over its name.
    return std::filesystem::exists(std::filesystem::symlink_status(path, failure));
}

Path FreeName(const Path& path, std::string_view ending) {
    const std::string first = path.string().append(ending);
    Path name = first;
    for (int number = 2; Exists(name); number++) name = first + "-" + std::to_string(number);
    return name;
}

std::optional<Path> SetAside(const Path& damaged) {
    const Path name = FreeName(damaged, ".damaged");
    if (std::rename(damaged.c_str(), name.c_str()) != 0) return std::nullopt;
    return name;
}

// Tries every 50 milliseconds: 40 times, about 2 seconds, for a holder that stays, and 400 times,
// about 20 seconds, for one that is leaving.
FolderLock::FolderLock(const Path& folder) : handle(open(folder.c_str(), O_RDONLY | O_CLOEXEC)) {
    constexpr int TRIES = 40, TRIES_WHILE_LEAVING = 400;
    for (int i = 0, whileLeaving = 0; i < TRIES && whileLeaving < TRIES_WHILE_LEAVING;) {
        isHeldByAnother = handle >= 0 && flock(handle, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
        if (!isHeldByAnother) return;
        // A shared lock can only be had beside a holder that has called Leave(). It is a mere
        // question and is given back at once.
        const bool isLeaving = flock(handle, LOCK_SH | LOCK_NB) == 0;
        flock(handle, LOCK_UN);
        (isLeaving ? whileLeaving : i)++;
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
}

// Now the lock can be shared, by which others know that its holder is about to go.
void FolderLock::Leave() const {
    if (!isHeldByAnother) flock(handle, LOCK_SH | LOCK_NB);
}

FolderLock::~FolderLock() {
    // Closing the handle also gives up the lock.
    if (handle >= 0) close(handle);
}

}  // namespace Olvo::Files
