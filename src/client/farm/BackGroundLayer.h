#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Picture;

// The landscape around the farm, in four pictures.
class BackGroundLayer : public Component {
public:
    void Init(int backgroundNo);

private:
    Ref<Picture> rightBottomRenderer, leftBottomRenderer, rightTopRenderer, leftTopRenderer;
    FIELDS(BackGroundLayer, rightBottomRenderer, leftBottomRenderer, rightTopRenderer, leftTopRenderer)
};

}  // namespace Olvo
