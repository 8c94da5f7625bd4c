#pragma once
// The preference store: texts by key, in one file that only its owner can read.

#include <filesystem>
#include <string>

#include "base/Types.h"

namespace Olvo::Preferences {

// Reads the store of this folder. A damaged file is set aside with a warning and the store begins empty.
// Until the first Open nothing is kept on disk.
void Open(const std::filesystem::path& folder);
const std::filesystem::path& Folder();

Str Get(const std::string& key);  // null when there is none
bool Has(const std::string& key);
void Set(const std::string& key, const std::string& value);
bool Save();  // writes now: the new file replaces the old one in one step
void DeleteAll();

// Writes a file so that after a crash either the old or the new content stands there. Only its owner can read it.
bool WriteFile(const std::filesystem::path& path, std::string_view content);

}  // namespace Olvo::Preferences
