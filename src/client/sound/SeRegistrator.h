#pragma once

#include <vector>

#include "client/sound/SoundSettings.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Brings sound effects of its own for as long as its scene lasts.
class SeRegistrator : public Component {
public:
    void Start() override;
    void OnDestroy() override;

private:
    std::vector<SeSetting> seSettings;
    FIELDS(SeRegistrator, seSettings)
};

}  // namespace Olvo
