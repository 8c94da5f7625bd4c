#pragma once
// Tells when its node comes into the view of any camera and when it has left all of them.

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class VisibilityWatch : public Component {
public:
    Event<bool> OnChanged;
    Vec2 extent;  // around the node; zero means the node's rectangle
    bool IsVisible() const { return visible; }

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class DrawList;
    bool visible = false;
    FIELDS(VisibilityWatch, extent)
};

}  // namespace Olvo
