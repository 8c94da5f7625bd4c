#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

// The frame around the selected tile: it breathes.
class SelectedOverlay : public Component {
public:
    void Start() override;
};

}  // namespace Olvo
