#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class HudMark;

// Tells when a reward waits on the quest board.
class QuestPopupButton : public Component {
public:
    void Awake() override;

private:
    Ref<HudMark> exclamation;
    FIELDS(QuestPopupButton, exclamation)
};

}  // namespace Olvo
