#include "base/HashUtil.h"

#include <openssl/evp.h>
#include <zlib.h>

namespace Olvo::HashUtil {

static std::string Digest(const void* data, size_t size, const EVP_MD* kind) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned count = 0;
    EVP_Digest(data, size, digest, &count, kind, nullptr);
    std::string text;
    for (unsigned i = 0; i < count; i++) {
        text += "0123456789abcdef"[digest[i] >> 4];
        text += "0123456789abcdef"[digest[i] & 15];
    }
    return text;
}

std::string CreateMD5(std::string_view raw) { return raw.empty() ? "" : Digest(raw.data(), raw.size(), EVP_md5()); }
std::string CreateSHA256(std::string_view raw) { return Digest(raw.data(), raw.size(), EVP_sha256()); }
std::string CreateSHA256(const Bytes& raw) { return Digest(raw.data(), raw.size(), EVP_sha256()); }

uint32_t CreateCRC32(const Bytes& raw) { return uint32_t(crc32_z(0, raw.data(), raw.size())); }

}  // namespace Olvo::HashUtil
