#include "base/Preferences.h"

#include <fcntl.h>
#include <unistd.h>
#include <cerrno>
#include <cstring>
#include <fstream>
#include <sstream>

#include "base/JsonType.h"
#include "base/Log.h"

namespace Olvo {

struct PreferenceEntry {
    Str key;
    Str value;
    FIELDS(PreferenceEntry, key, value)
};

struct PreferenceFile {
    List<PreferenceEntry> entries;
    FIELDS(PreferenceFile, entries)
};

}  // namespace Olvo

JSON_TYPE(Olvo::PreferenceFile)

namespace Olvo::Preferences {

namespace fs = std::filesystem;

static fs::path folder;
static PreferenceFile store;

static fs::path Path() { return folder / "preferences.json"; }

void Open(const fs::path& newFolder) {
    folder = newFolder;
    store = {};
    std::error_code failure;
    fs::create_directories(folder, failure);
    if (!fs::exists(Path(), failure)) return;
    std::ifstream file(Path(), std::ios::binary);
    std::stringstream content;
    content << file.rdbuf();
    std::string why;
    const Rec<PreferenceFile> read = JsonUtil::ToObject<PreferenceFile>(content.str(), &why);
    if (!read.IsNull()) {
        store = *read;
        return;
    }
    Log::Warning("preferences: the file is unreadable and is set aside: ", why);
    fs::rename(Path(), Path().concat(".damaged"), failure);
}

const fs::path& Folder() { return folder; }

static PreferenceEntry* Find(const std::string& key) {
    for (PreferenceEntry& entry : store.entries)
        if (entry.key == key) return &entry;
    return nullptr;
}

Str Get(const std::string& key) {
    const PreferenceEntry* entry = Find(key);
    return entry ? entry->value : Str();
}

bool Has(const std::string& key) { return Find(key) != nullptr; }

void Set(const std::string& key, const std::string& value) {
    if (PreferenceEntry* entry = Find(key)) entry->value = value;
    else store.entries.push_back({key, value});
}

bool Save() { return folder.empty() || WriteFile(Path(), JsonUtil::ToJson(store)); }

void DeleteAll() {
    store = {};
    Save();
}

static bool WriteAll(int file, std::string_view content) {
    while (!content.empty()) {
        const ssize_t written = write(file, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        content.remove_prefix(size_t(written));
    }
    return fsync(file) == 0;
}

bool WriteFile(const fs::path& path, std::string_view content) {
    const std::string fresh = path.string() + ".new";
    unlink(fresh.c_str());
    const int file = open(fresh.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    bool fine = file >= 0 && WriteAll(file, content);
    if (file >= 0) fine = close(file) == 0 && fine;
    fine = fine && rename(fresh.c_str(), path.c_str()) == 0;
    if (!fine) Log::Warning("cannot write ", path.string(), ": ", std::strerror(errno));
    return fine;
}

}  // namespace Olvo::Preferences
