#pragma once
// The fonts of all texts: for each language a list in which a later font fills the gaps of the earlier ones.

#include <string>
#include <string_view>

namespace Olvo::Fonts {

// The packed folder's `fonts`. Without readable fonts texts stay empty, with a warning.
void Load(const std::string& folder);

void SetLanguage(std::string_view language);        // "ja", "en", "zh_tw"
bool CanShow(std::string_view text);                // asks the font files

}  // namespace Olvo::Fonts
