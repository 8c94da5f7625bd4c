#include "client/ui/UiUserIdText.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiUserIdText, UiText);

std::string UiUserIdText::WithDividers(std::string digits) {
    for (size_t at = NUM_CHARS_PER_BLOCK; at < digits.size(); at += NUM_CHARS_PER_BLOCK + 1)
        digits.insert(at, 1, DIVIDER);
    return digits;
}

std::string UiUserIdText::WithoutDividers(std::string text) {
    std::erase(text, DIVIDER);
    return text;
}

}  // namespace Olvo
