#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiTextOutline;

// Greys the words of a button that is off.
class UiButtonDisabledText : public Component {
public:
    void Start() override;

private:
    void Show(bool isDisabled);

    std::vector<Ref<UiTextOutline>> texts;
    Color disabledTextColor{0.5f, 0.5f, 0.5f, 1};
    FIELDS(UiButtonDisabledText, texts, disabledTextColor)
};

}  // namespace Olvo
