#pragma once

#include <memory>

#include "engine/scene/Component.h"

namespace Olvo {

class Tween;

// Bobs its node up and down for as long as it is shown.
class UiUpDownObject : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

private:
    std::shared_ptr<Tween> moveSeq;
    Vec2 restPosition;
};

}  // namespace Olvo
