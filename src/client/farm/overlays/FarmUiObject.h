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
};

}  // namespace Olvo
