#pragma once
// The fonts of all texts: for each language a list in which a later font fills the gaps of the earlier ones.

#include <cstdint>
#include <string>
#include <string_view>

namespace Olvo {

class FontFace;

namespace Fonts {

// The packed folder's `fonts`. Without readable fonts texts stay empty, with a warning.
void Load(const std::string& folder);

void SetLanguage(std::string_view language);  // "ja", "en", "zh_tw", in either case
bool CanShow(std::string_view text);          // asks the font files

struct Glyph {
    FontFace* face = nullptr;
    uint32_t index = 0;
};
// Of a text's own language, or of the current one when it has none or is English, which has no fonts of its own. A box
// stands for what no font has.
Glyph Find(char32_t character, std::string_view language = {});
int Generation();  // rises when the fonts or the language change

}  // namespace Fonts

}  // namespace Olvo
