#pragma once
// What the server writes into documents, in the player's language.

#include <optional>
#include <string>
#include <string_view>

#include "base/TextOf.h"
#include "base/Types.h"

namespace Olvo::Server::Texts {

void Load(const std::string& contentFolder);
std::optional<std::string> ReadContent(const std::string& path);  // a file of the content
Str Get(std::string_view key, std::string_view lang);
bool IsLang(std::string_view name);  // "JA", "EN" or "ZH_TW"

}  // namespace Olvo::Server::Texts
