#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class LogoScene : public Component {
public:
    static constexpr float WAIT_CONNECT_TIME = 3;  // more for the title's picture to become known

    void Start() override;

private:
    Routine Run();

    float waitTime = 2.5f;
    FIELDS(LogoScene, waitTime)
};

}  // namespace Olvo
