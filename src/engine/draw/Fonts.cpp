#include "engine/draw/Fonts.h"

namespace Olvo::Fonts {

void Load(const std::string&) {}
void SetLanguage(std::string_view) {}
bool CanShow(std::string_view) { return true; }

}  // namespace Olvo::Fonts
