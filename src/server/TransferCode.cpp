/*
 * Makes the code for moving an account, digests it for the store and checks what a player typed.
 * The code follows from the uuid alone, while each digest carries its own random salt, so Fits
 * repeats the digest with the stored salt instead of comparing codes.
 */
#include "server/TransferCode.h"

#include "base/CryptoUtil.h"
#include "base/HashUtil.h"
#include "base/Letters.h"
#include "base/TextOf.h"
#include "rules/login/ModelChangeService.h"

namespace Olvo::Server::TransferCode {

std::string Of(std::string_view uuid) {
    static constexpr size_t LENGTH = 10;
    static constexpr std::string_view LETTERS = "23456789ABCDEFGHJKMNPQRSTUVWXYZ";  // none that look alike
    const Bytes drawn = HashUtil::BytesOfSHA256(TextOf("transfer code:", uuid));
    std::string code;
    // Each letter takes one byte of the hash. A byte of 40 gives 40 % 31 = 9, which is 'B'.
    for (size_t i = 0; i < LENGTH; i++) code += LETTERS[drawn[i] % LETTERS.size()];
    return code;
}

static std::string Salted(const std::string& code, const std::string& salt) {
    return salt + ":" + HashUtil::Stretch(ModelChangeService::InCapitals(code), salt);
}

std::string DigestOf(const std::string& code) { return Salted(code, Letters::Hex(CryptoUtil::RandomBytes(16))); }

bool Fits(const std::string& typed, const std::string& digest) {
    // The salt is written in hex, so the first colon ends it. An empty digest has none and fits
    // nothing.
    const size_t colon = digest.find(':');
    if (colon != std::string::npos) return digest == Salted(typed, digest.substr(0, colon));
    // An older store has the code itself.
    return !digest.empty() && ModelChangeService::InCapitals(digest) == ModelChangeService::InCapitals(typed);
}

}  // namespace Olvo::Server::TransferCode
