#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// A bar that fills up. Its node is as large as the whole bar; what is filled shows through a mask, so that round ends
// stay round. All nodes within are resized: nothing else belongs in there.
class UiGauge : public Component {
public:
    enum class Direction { Horizontal = 0, Vertical = 1 };

    void SetValue(float value);  // 0 to 1

    void Awake() override { Init(); }

private:
    void Init();
    void SetAnchor(const Node& parent, float inset) const;

    Direction direction = Direction::Horizontal;
    Ref<Node> maskImage;
    float border = 0;   // between the node's edge and what is filled
    float maxSize = 0;  // 0: not known yet
    FIELDS(UiGauge, direction, maskImage, border)
};
ENUM_NAMES(UiGauge::Direction, Horizontal, Vertical)

}  // namespace Olvo
