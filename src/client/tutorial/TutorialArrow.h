#pragma once

#include <optional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Hops above the thing that is to be tapped, or below it if told so or where the screen ends. Rings spread from the
// thing's middle.
class TutorialArrow : public Component {
public:
    struct Spot {
        Vec2 middle;
        float reach = 0;  // from there to the arrow's tip
        bool fromBelow = false;
    };

    void PointAt(const std::optional<Spot>& spot);  // in each frame
    const std::optional<Spot>& Shown() const { return shown; }

private:
    Ref<Node> tip;
    float room = 0;  // that it needs to hop
    std::optional<Spot> shown;
    FIELDS(TutorialArrow, tip, room)
};

}  // namespace Olvo
