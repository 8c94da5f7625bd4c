#pragma once

#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Makes the button on its node open a popup that needs no data.
class PopupButton : public Component {
public:
    void Awake() override;

private:
    std::string popup;  // the name of its template; none: the button is wired in code
    FIELDS(PopupButton, popup)
};

}  // namespace Olvo
