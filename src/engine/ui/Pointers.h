#pragma once
// Turns touches into the events of nodes. The frame loop feeds it; drives feed it in the same way.
//
// The press goes to the nearest handler above what was hit, and so do its release and its drag, wherever the finger
// is by then. A release over the pressed node is a click, also after a drag which that node handled itself; when
// another node takes the drag (a scroll view around a button), the pressed one is released without a click.

#include <vector>

#include "base/Event.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

class Pointers {
public:
    // What the device reports. Motion is kept until the next Update.
    static void Press(int pointerId, Vec2 position);
    static void Move(int pointerId, Vec2 position);
    static void Release(int pointerId, Vec2 position);
    static void Wheel(Vec2 position, float notches);
    static void Update();      // at most one drag event for each pointer
    static void ReleaseAll();  // without clicks: the application goes to the background

    static float DragThreshold();  // pixels

    static bool IsDown(int pointerId);
    static int DownCount();
    static Vec2 Position(int pointerId);  // the latest, also between presses

    // Before anybody gets a press: the node whose picture was hit, or none.
    static inline Event<Node*> OnPress;
};

}  // namespace Olvo
