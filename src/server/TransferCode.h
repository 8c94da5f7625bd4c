#pragma once
// The code that moves an account to another device. It follows from the account's secret, so its owner is shown the
// same one until it has been used, while the store holds no more than a digest.

#include <string>
#include <string_view>

namespace Olvo::Server::TransferCode {

std::string Of(std::string_view uuid);
std::string DigestOf(const std::string& code);  // salted anew each time
bool Fits(const std::string& typed, const std::string& digest);

}  // namespace Olvo::Server::TransferCode
