#pragma once
// The encrypted store: byte arrays under a key of the preference store, as Base64 of AES-256 of raw DEFLATE.
// Key and start value are drawn at the first start and lie beside the store, in a file and its twin that only
// their owner can read.

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "base/Json.h"
#include "base/Types.h"

namespace Olvo::StorageManager {

void Open(const std::filesystem::path& folder);  // the preference store, and the key now rather than at its first use

void Save(const std::string& pKey, const Bytes& binary);  // begins to write at once, a new key first

// None when nothing is stored or the stored text is unreadable; then the text is kept, see KeepDamaged.
std::optional<Bytes> Load(const std::string& pKey);

std::string Encode(const Bytes& binary);
std::optional<Bytes> Decode(std::string_view text);
void DeleteAll();  // the whole preference store

// Copies a text that nobody can read to a second key, before a fresh value replaces it: it held the player's login.
void KeepDamaged(const std::string& pKey, const std::string& why);

template <class T>
void SaveRecord(const std::string& pKey, const T& record) {
    const std::string text = JsonUtil::ToJson(record);
    Save(pKey, Bytes(text.begin(), text.end()));
}

// Null when there is none or it is damaged in any way.
template <class T>
Rec<T> LoadRecord(const std::string& pKey) {
    const std::optional<Bytes> stored = Load(pKey);
    if (!stored) return nullptr;
    std::string why = "empty";
    Rec<T> record = JsonUtil::ToObject<T>(std::string_view((const char*)stored->data(), stored->size()), &why);
    if (record.IsNull()) KeepDamaged(pKey, why);
    return record;
}

}  // namespace Olvo::StorageManager
