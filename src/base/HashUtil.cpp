#include "base/HashUtil.h"

#include <openssl/evp.h>
#include <zlib.h>

namespace Olvo::HashUtil {

static Bytes Digest(const void* data, size_t size, const EVP_MD* kind) {
    Bytes digest(size_t(EVP_MD_size(kind)));
    EVP_Digest(data, size, digest.data(), nullptr, kind, nullptr);
    return digest;
}

static std::string InDigits(const Bytes& digest) {
    std::string text;
    for (const uint8_t byte : digest) {
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    return text;
}

std::string CreateMD5(std::string_view raw) {
    return raw.empty() ? "" : InDigits(Digest(raw.data(), raw.size(), EVP_md5()));
}
std::string CreateSHA256(std::string_view raw) { return InDigits(BytesOfSHA256(raw)); }
std::string CreateSHA256(const Bytes& raw) { return InDigits(Digest(raw.data(), raw.size(), EVP_sha256())); }
Bytes BytesOfSHA256(std::string_view raw) { return Digest(raw.data(), raw.size(), EVP_sha256()); }

std::string Stretch(std::string_view secret, std::string_view salt) {
    constexpr int ROUNDS = 20'000;
    Bytes digest(32);
    PKCS5_PBKDF2_HMAC(secret.data(), int(secret.size()), reinterpret_cast<const unsigned char*>(salt.data()),
                      int(salt.size()), ROUNDS, EVP_sha256(), int(digest.size()), digest.data());
    return InDigits(digest);
}

uint32_t CreateCRC32(std::string_view raw) {
    return uint32_t(crc32_z(0, reinterpret_cast<const uint8_t*>(raw.data()), raw.size()));
}
uint32_t CreateCRC32(const Bytes& raw) { return uint32_t(crc32_z(0, raw.data(), raw.size())); }

}  // namespace Olvo::HashUtil
