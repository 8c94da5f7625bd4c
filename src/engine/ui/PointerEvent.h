#pragma once
// What a finger or the mouse does, and the interface of the components that want to know.

#include "engine/scene/Geometry.h"
#include "engine/scene/Node.h"

namespace Olvo {

// BeforeDrag: at the press, to who would get a drag.
enum class PointerKind { Down, Up, Click, BeforeDrag, BeginDrag, Drag, EndDrag, Wheel };

// One record for each pointer. It is never freed, and stays the same from the press to the release.
struct PointerEvent {
    int pointerId = 0;  // first finger 0, second 1; the mouse is -1
    Vec2 position;      // pixels of the surface, y up
    Vec2 pressPosition;
    Vec2 delta;         // since the last drag event
    Ref<Node> hit;      // whose picture is under it now
    Ref<Node> pressed;  // who took the press
    bool isDragging = false;
    double pressTime = 0;  // game time
    float wheel = 0;       // Wheel only: notches, up is positive

    bool IsMain() const { return pointerId <= 0; }  // the first finger or the mouse
};

// Of a touch, the topmost touchable drawable wins; each kind of event goes to the nearest node upward from it with
// a live component that handles this kind.
class PointerHandler {
public:
    virtual bool HandlesPointer(PointerKind kind) const = 0;
    virtual void OnPointer(PointerKind kind, PointerEvent& event) = 0;

protected:
    ~PointerHandler() = default;
};

}  // namespace Olvo
