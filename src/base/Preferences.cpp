#include "base/Preferences.h"

#include <algorithm>
#include <atomic>
#include <optional>
#include <utility>

#include "base/HashUtil.h"
#include "base/JsonType.h"

namespace Olvo {

struct PreferenceEntry {
    Str key;
    Str value;
    FIELDS(PreferenceEntry, key, value)
};

struct PreferenceFile {
    List<PreferenceEntry> entries;
    Str digest;  // of the entries; older files end without it
    FIELDS(PreferenceFile, entries, digest)
};

}  // namespace Olvo

JSON_TYPE(Olvo::PreferenceFile)

namespace Olvo::Preferences {

namespace fs = std::filesystem;

static fs::path folder;
static PreferenceFile store;
static TwinFile::Harm worstHarm = TwinFile::Harm::NONE;
static std::function<bool()> writeFirst;
static std::atomic<int> latestSave = 0;
static std::optional<Disk::Job<bool>> saving;

static fs::path Path() { return folder / "preferences.json"; }

static std::string DigestOf(const PreferenceFile& file) {
    std::string all;
    for (const PreferenceEntry& entry : file.entries) all += entry.key + "\n" + entry.value + "\n";
    return HashUtil::CreateSHA256(all);
}

static bool IsSound(const std::string& text) {
    const Rec<PreferenceFile> file = JsonUtil::ToObject<PreferenceFile>(text);
    if (file.IsNull()) return false;
    return file->digest.IsNull() ? text.ends_with("]}") : file->digest == DigestOf(*file);
}

static std::string AsText() {
    store.digest = DigestOf(store);
    return JsonUtil::ToJson(store);
}

void Open(const fs::path& newFolder) {
    Disk::Finish();
    saving.reset();
    writeFirst = nullptr;
    folder = newFolder;
    Files::MakeFolder(folder);
    const TwinFile::Content content = TwinFile::Read(Path(), IsSound);
    store = content.text ? *JsonUtil::ToObject<PreferenceFile>(*content.text) : PreferenceFile();
    worstHarm = content.harm;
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

void DeleteAll() {
    store = {};
    Save();
}

// Of the saves that gather behind a slow disk only the last is written.
void Save() {
    if (folder.empty()) return;
    saving = Disk::Do([first = writeFirst, number = ++latestSave, path = Path(), text = AsText()] {
        return number == latestSave && (!first || first()) && TwinFile::Write(path, text);
    });
}

void WriteFirst(std::function<bool()> write) { writeFirst = std::move(write); }

bool IsSaving() { return saving && saving->KeepWaiting(); }
bool IsSaved() { return !saving || saving->Get(); }

Disk::Job<bool> KeepOld() {
    return Disk::Do([isKept = !folder.empty(), path = Path(), text = AsText()] {
        return !isKept || Files::Write(Files::FreeName(path, ".old"), text);
    });
}

Disk::Job<std::string> NameForOld() {
    return Disk::Do([path = Path()] { return Files::FreeName(path, ".old").filename().string(); });
}

void NoteHarm(TwinFile::Harm harm) { worstHarm = std::max(worstHarm, harm); }
TwinFile::Harm TakeHarm() { return std::exchange(worstHarm, TwinFile::Harm::NONE); }

}  // namespace Olvo::Preferences
