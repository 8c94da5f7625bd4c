#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Picture;

// Continues the line of two pieces of track until it is out of sight.
class FarmRail : public Component {
public:
    void Awake() override;

private:
    Ref<Picture> rail0, rail1;
    FIELDS(FarmRail, rail0, rail1)
};

}  // namespace Olvo
