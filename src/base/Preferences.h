#pragma once
// The preference store: texts by key, in a file and its twin that only their owner can read.

#include <filesystem>
#include <functional>
#include <string>

#include "base/Disk.h"
#include "base/TwinFile.h"
#include "base/Types.h"

namespace Olvo::Preferences {

// Reads the store of this folder. When both files are damaged they are set aside and the store begins empty.
// Until the first Open nothing is kept on disk.
void Open(const std::filesystem::path& folder);
const std::filesystem::path& Folder();

Str Get(const std::string& key);  // null when there is none
bool Has(const std::string& key);
void Set(const std::string& key, const std::string& value);
void DeleteAll();

void Save();  // a job of the disk; the new file replaces the old one in one step
// For what the values can't be read without: it is a part of each Save until the next Open, and that fails with it.
void WriteFirst(std::function<bool()> write);
bool IsSaving();
bool IsSaved();  // the last Save is on the disk; waits for it

Disk::Job<bool> KeepOld();            // all as it is now, in a file that nothing overwrites
Disk::Job<std::string> NameForOld();  // of that file: preferences.json.old, or with a number

// The worst that has happened to the stored values since somebody last asked.
void NoteHarm(TwinFile::Harm harm);
TwinFile::Harm TakeHarm();

}  // namespace Olvo::Preferences
