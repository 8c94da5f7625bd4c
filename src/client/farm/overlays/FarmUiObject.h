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
    // A bar stands at the screen's lower edge, or at the upper one where it would hide this point of the farm.
    static bool IsLow(const Node& bar, Vec2 farmPoint);
    static void StandAtEdge(Node& bar, bool upper);
};

}  // namespace Olvo
