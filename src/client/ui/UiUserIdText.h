#pragma once

#include "client/ui/UiText.h"

namespace Olvo {

// A user id in blocks of three digits: 123-456-789.
class UiUserIdText : public UiText {
public:
    static constexpr char DIVIDER = '-';
    static constexpr int NUM_CHARS_PER_BLOCK = 3;

    void SetId(int id) { SetText(WithDividers(std::to_string(id))); }

    static std::string WithDividers(std::string digits);
    static std::string WithoutDividers(std::string text);
};

}  // namespace Olvo
