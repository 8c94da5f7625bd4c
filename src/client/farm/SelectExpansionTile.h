#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

// Marks a block of land that was touched.
class SelectExpansionTile : public Component {
public:
    void Blink();
    void FadeOut();  // and goes
};

}  // namespace Olvo
