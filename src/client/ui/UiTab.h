#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiToggle;

// A tab beside a UiToggle: shows its pages while it is on, and sinks a little while it is pressed.
class UiTab : public Component {
public:
    void SetContentActive(bool isOn);
    UiToggle* GetToggle() const { return Get<UiToggle>(); }

    void Awake() override;

private:
    std::vector<OptRef<Node>> tabContents;
    int32_t movementDown = 4;
    FIELDS(UiTab, tabContents, movementDown)
};

}  // namespace Olvo
