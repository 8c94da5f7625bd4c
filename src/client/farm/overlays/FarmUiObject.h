#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// A small window that belongs to the farm, not to the popups. One is open at a time.
class FarmUiObject : public Component {
public:
    virtual void Init() {}
    virtual void Close() {}
    virtual bool OnBackKeyDown();  // true: the key did something here

protected:
    // Stands a bar at the screen's lower edge; at the upper one while this point of the farm is low on the screen.
    static void KeepInSight(Node& bar, Vec2 farmPoint);
};

}  // namespace Olvo
