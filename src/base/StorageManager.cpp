/*
 * Keeps byte arrays encrypted in the preference store. Save compresses, encrypts and encodes them,
 * and Load goes the same way back. Both use one secret held in memory, which is read from the key
 * file or drawn anew, and which follows the folder of the preference store. A new secret carries
 * its own writer, which Save hands over to be run before the store is written.
 */
#include "base/StorageManager.h"

#include "base/Base64.h"
#include "base/CompressUtil.h"
#include "base/CryptoUtil.h"
#include "base/HashUtil.h"
#include "base/Log.h"
#include "base/Preferences.h"

namespace Olvo::StorageManager {

static constexpr size_t KEY_SIZE = 32;
static constexpr size_t IV_SIZE = 16;
static constexpr const char* KEY_FILE = "store.key";

struct Secret {
    std::filesystem::path folder;
    Bytes localAesKey;
    Bytes localAesIV;
    std::function<bool()> write;  // of a new one
};

static std::string TextOfSecret(const Bytes& bytes) {
    return TextOf(Base64::Encode(bytes), " ", HashUtil::CreateCRC32(bytes));
}

// Empty when it is damaged. Older files end before the check sum.
static Bytes ParseSecret(const std::string& text) {
    const size_t blank = text.find(' ');
    Bytes bytes;
    if (!Base64::Decode(text.substr(0, blank), bytes) || bytes.size() != KEY_SIZE + IV_SIZE) return {};
    // With a check sum the whole text must match what would be written today, so additions at its
    // end count as damage too.
    return blank == std::string::npos || text == TextOfSecret(bytes) ? bytes : Bytes();
}

static std::function<bool()> WriterOfSecret(const std::filesystem::path& file, const Bytes& bytes) {
    // Copies of this function share the flag: after one success they all return true without
    // touching the files, and after a failure the next call tries again.
    return [file, text = TextOfSecret(bytes), isWritten = std::make_shared<bool>(false)] {
        return *isWritten = *isWritten || TwinFile::Write(file, text);
    };
}

static Secret ReadOrMakeSecret(const std::filesystem::path& folder) {
    TwinFile::Content file;
    if (!folder.empty())
        file = TwinFile::Read(folder / KEY_FILE, [](const std::string& text) { return !ParseSecret(text).empty(); });
    Preferences::NoteHarm(file.harm);
    // Without a readable key file a new secret is drawn; texts encrypted with a lost one cannot be
    // read with it.
    const Bytes bytes = file.text ? ParseSecret(*file.text) : CryptoUtil::RandomBytes(KEY_SIZE + IV_SIZE);
    return {folder, Bytes(bytes.begin(), bytes.begin() + KEY_SIZE), Bytes(bytes.begin() + KEY_SIZE, bytes.end()),
            file.text ? nullptr : WriterOfSecret(folder / KEY_FILE, bytes)};
}

static Secret& TheSecret() {
    static Secret secret;
    // Read once for each change of folder, so the key stays the same between Encode and Decode.
    if (secret.localAesKey.empty() || secret.folder != Preferences::Folder())
        secret = ReadOrMakeSecret(Preferences::Folder());
    return secret;
}

void Open(const std::filesystem::path& folder) {
    // The folder must be set first, because TheSecret asks for it.
    Preferences::Open(folder);
    TheSecret();
}

std::string Encode(const Bytes& binary) {
    const Secret& secret = TheSecret();
    // Compressed before it is encrypted, since encrypted bytes hardly shrink.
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
    // The key goes first: a store on disk whose key was never written could not be read after a
    // restart.
    Preferences::WriteFirst(TheSecret().write);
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
    Preferences::NoteHarm(TwinFile::Harm::LOST);
    const std::string kept = pKey + ".damaged";
    // An older kept text moves to a key that ends in its own MD5, so different texts do not
    // replace each other and the same text takes up just one such key.
    if (Preferences::Has(kept))
        Preferences::Set(kept + HashUtil::CreateMD5(Preferences::Get(kept)), Preferences::Get(kept));
    Preferences::Set(kept, Preferences::Get(pKey));
    Preferences::Save();
}

void DeleteAll() { Preferences::DeleteAll(); }

}  // namespace Olvo::StorageManager
