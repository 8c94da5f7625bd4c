#include "base/HashUtil.h"

#include <openssl/evp.h>
#include <zlib.h>

#include "base/Letters.h"

namespace Olvo::HashUtil {

static Bytes Digest(const void* data, size_t size, const EVP_MD* kind) {
    Bytes digest(size_t(EVP_MD_size(kind)));
    EVP_Digest(data, size, digest.data(), nullptr, kind, nullptr);
    return digest;
}

std::string CreateMD5(std::string_view raw) {
    return raw.empty() ? "" : Letters::Hex(Digest(raw.data(), raw.size(), EVP_md5()));
}
std::string CreateSHA256(std::string_view raw) { return Letters::Hex(BytesOfSHA256(raw)); }
std::string CreateSHA256(const Bytes& raw) { return Letters::Hex(Digest(raw.data(), raw.size(), EVP_sha256())); }
Bytes BytesOfSHA256(std::string_view raw) { return Digest(raw.data(), raw.size(), EVP_sha256()); }

std::string Stretch(std::string_view secret, std::string_view salt) {
    constexpr int ROUNDS = 20'000;
    Bytes digest(32);
    PKCS5_PBKDF2_HMAC(secret.data(), int(secret.size()), reinterpret_cast<const unsigned char*>(salt.data()),
                      int(salt.size()), ROUNDS, EVP_sha256(), int(digest.size()), digest.data());
    return Letters::Hex(digest);
}

uint32_t CreateCRC32(std::string_view raw) {
    return uint32_t(crc32_z(0, reinterpret_cast<const uint8_t*>(raw.data()), raw.size()));
}
uint32_t CreateCRC32(const Bytes& raw) { return uint32_t(crc32_z(0, raw.data(), raw.size())); }

}  // namespace Olvo::HashUtil
