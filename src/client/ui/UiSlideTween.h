#pragma once

#include <memory>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Drawable;
class Tween;

// Its node slides in from the right, its pictures and texts fade in.
class UiSlideTween : public Component {
public:
    void DoSlideTween();

private:
    std::vector<OptRef<Drawable>> images, texts;
    std::shared_ptr<Tween> sequence;
    FIELDS(UiSlideTween, images, texts)
};

}  // namespace Olvo
