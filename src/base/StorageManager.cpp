#include "base/StorageManager.h"

#include <fstream>
#include <iterator>

#include "base/Base64.h"
#include "base/CompressUtil.h"
#include "base/CryptoUtil.h"
#include "base/Log.h"
#include "base/Preferences.h"

namespace Olvo::StorageManager {

static constexpr size_t KEY_SIZE = 32;
static constexpr size_t IV_SIZE = 16;

struct Secret {
    std::filesystem::path folder;
    Bytes localAesKey;
    Bytes localAesIV;
};

static Bytes ReadOrMakeSecret(const std::filesystem::path& folder) {
    if (folder.empty()) return CryptoUtil::RandomBytes(KEY_SIZE + IV_SIZE);
    const std::filesystem::path path = folder / "store.key";
    std::ifstream file(path, std::ios::binary);
    const std::string text{std::istreambuf_iterator<char>(file), {}};
    Bytes bytes;
    if (Base64::Decode(text, bytes) && bytes.size() == KEY_SIZE + IV_SIZE) return bytes;
    std::error_code nothing;
    std::filesystem::rename(path, folder / "store.key.damaged", nothing);
    if (!nothing) Log::Warning("the key of the store is unreadable and set aside; stored values are lost");
    bytes = CryptoUtil::RandomBytes(KEY_SIZE + IV_SIZE);
    Preferences::WriteFile(path, Base64::Encode(bytes));
    return bytes;
}

static const Secret& TheSecret() {
    static Secret secret;
    if (secret.localAesKey.empty() || secret.folder != Preferences::Folder()) {
        secret.folder = Preferences::Folder();
        const Bytes bytes = ReadOrMakeSecret(secret.folder);
        secret.localAesKey.assign(bytes.begin(), bytes.begin() + KEY_SIZE);
        secret.localAesIV.assign(bytes.begin() + KEY_SIZE, bytes.end());
    }
    return secret;
}

std::string Encode(const Bytes& binary) {
    const Secret& secret = TheSecret();
    return Base64::Encode(CryptoUtil::Encrypt(CompressUtil::Compress(binary), secret.localAesKey, secret.localAesIV));
}

std::optional<Bytes> Decode(std::string_view text) {
    Bytes bytes;
    if (!Base64::Decode(text, bytes)) return std::nullopt;
    const Secret& secret = TheSecret();
    return CompressUtil::Decompress(CryptoUtil::Decrypt(bytes, secret.localAesKey, secret.localAesIV));
}

void Save(const std::string& pKey, const Bytes& binary) {
    Preferences::Set(pKey, Encode(binary));
    Preferences::Save();
}

std::optional<Bytes> Load(const std::string& pKey) {
    if (!Preferences::Has(pKey)) return std::nullopt;
    std::optional<Bytes> binary = Decode(Preferences::Get(pKey));
    if (!binary) KeepDamaged(pKey, "it does not decode");
    return binary;
}

void KeepDamaged(const std::string& pKey, const std::string& why) {
    Log::Warning("the stored ", pKey, " is unreadable: ", why);
    Preferences::Set(pKey + ".damaged", Preferences::Get(pKey));
    Preferences::Save();
}

void DeleteAll() { Preferences::DeleteAll(); }

}  // namespace Olvo::StorageManager
