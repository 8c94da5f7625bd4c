#pragma once

#include "client/ui/UiText.h"

namespace Olvo {

class UiTextNumber : public UiText {
public:
    void SetNumber(int number) { SetText(std::to_string(number)); }
};

}  // namespace Olvo
