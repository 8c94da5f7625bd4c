/*
 * Encrypts and decrypts with OpenSSL's AES in CFB mode and draws random bytes. Both directions
 * share one function, which picks the AES variant by the length of the key. A key or start value
 * of the wrong length is logged and gives an empty result, which looks the same as the result for
 * empty text.
 */
#include "base/CryptoUtil.h"

#include <openssl/evp.h>
#include <openssl/rand.h>
#include <cstdlib>

#include "base/Log.h"

namespace Olvo::CryptoUtil {

static constexpr size_t BLOCK_SIZE = 16;

// The environment is read once, at the first call; a later change of the variable has no effect.
// The result is a copy, so it doesn't depend on the environment's own storage.
const Bytes& DefaultIv() {
    static const Bytes iv = [] {
        std::string_view text = "0123456789abcdef";
        if (const char* set = std::getenv("OLVO_TRANSPORT_IV")) {
            if (std::string_view(set).size() == BLOCK_SIZE) text = set;
            else Log::Warning("OLVO_TRANSPORT_IV has not 16 characters and is not used");
        }
        return Bytes(text.begin(), text.end());
    }();
    return iv;
}

static Bytes Run(const Bytes& text, const Bytes& key, const Bytes& iv, bool encrypt) {
    const EVP_CIPHER* cipher = key.size() == 16   ? EVP_aes_128_cfb128()
                               : key.size() == 24 ? EVP_aes_192_cfb128()
                               : key.size() == 32 ? EVP_aes_256_cfb128()
                                                  : nullptr;
    if (!cipher || iv.size() != BLOCK_SIZE) {
        Log::Error("a cipher needs a key of 16, 24 or 32 bytes and a start value of 16");
        return {};
    }
    // CFB turns the block cipher into a stream: n bytes in give n bytes out, without padding, so
    // `out` has its final size from the start.
    Bytes out(text.size());
    if (text.empty()) return out;
    EVP_CIPHER_CTX* context = EVP_CIPHER_CTX_new();
    int written = 0;
    EVP_CipherInit_ex(context, cipher, nullptr, key.data(), iv.data(), encrypt);
    EVP_CipherUpdate(context, out.data(), &written, text.data(), int(text.size()));
    EVP_CIPHER_CTX_free(context);
    return out;
}

Bytes Encrypt(const Bytes& text, const Bytes& key, const Bytes& iv) { return Run(text, key, iv, true); }
Bytes Decrypt(const Bytes& text, const Bytes& key, const Bytes& iv) { return Run(text, key, iv, false); }

Bytes RandomBytes(size_t count) {
    Bytes bytes(count);
    if (RAND_bytes(bytes.data(), int(count)) != 1) Log::Error("the system gives no random bytes");
    return bytes;
}

}  // namespace Olvo::CryptoUtil
