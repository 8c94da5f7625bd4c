#pragma once
// A small file that must not be lost, and its twin NAME.copy: each mends the other.

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "base/Files.h"

namespace Olvo::TwinFile {

enum class Harm {  // from bad to worse
    NONE,
    MENDED,
    LOST,
};

struct Content {
    std::optional<std::string> text;  // none: never written, or lost
    Harm harm = Harm::NONE;
};

// What is unreadable or not sound is set aside with a warning, and written anew from its twin.
Content Read(const Files::Path& path, const std::function<bool(const std::string&)>& isSound);
bool Write(const Files::Path& path, std::string_view text);  // from any thread

}  // namespace Olvo::TwinFile
