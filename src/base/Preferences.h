#pragma once
// The preference store: texts by key, in a file and its twin that only their owner can read.

#include <filesystem>
#include <string>

#include "base/TwinFile.h"
#include "base/Types.h"

namespace Olvo::Preferences {

enum class Writing {
    AT_ONCE,
    BEHIND,  // by another thread, so that no frame waits for the disk
};

// Reads the store of this folder. When both files are damaged they are set aside and the store begins empty.
// Until the first Open nothing is kept on disk.
void Open(const std::filesystem::path& folder, Writing writing = Writing::AT_ONCE);
const std::filesystem::path& Folder();

Str Get(const std::string& key);  // null when there is none
bool Has(const std::string& key);
void Set(const std::string& key, const std::string& value);
void DeleteAll();

void Save();  // the new file replaces the old one in one step
bool IsSaving();
bool IsSaved();  // the last Save is on the disk; waits for it

bool KeepOld();  // all as it is now, in a file preferences.json.old that nothing overwrites

// The worst that has happened to the stored values since somebody last asked.
void NoteHarm(TwinFile::Harm harm);
TwinFile::Harm TakeHarm();

}  // namespace Olvo::Preferences
