#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class HudMark;

// Tells when somebody whom the player follows asks for help with a train.
class SocialPopupButton : public Component {
public:
    void Awake() override;

private:
    Ref<HudMark> exclamation;
    FIELDS(SocialPopupButton, exclamation)
};

}  // namespace Olvo
