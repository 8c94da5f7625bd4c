#pragma once
// Base of the components that place or size nodes: asked when something on the node or its children has changed.

#include "engine/scene/Component.h"

namespace Olvo {

class Arranger : public Component {
public:
    virtual void Arrange() = 0;

    // Who overrides these calls them too. Switched off, it leaves everything where it is.
    void OnEnable() override;
    void OnDisable() override;

protected:
    Arranger() = default;
    void Changed();
};

}  // namespace Olvo
