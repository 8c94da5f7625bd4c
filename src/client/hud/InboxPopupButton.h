#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class HudMark;

// Tells that presents wait, and when the box is being fetched.
class InboxPopupButton : public Component {
public:
    void Awake() override;

private:
    Ref<HudMark> exclamation;
    Ref<Node> loading;
    FIELDS(InboxPopupButton, exclamation, loading)
};

}  // namespace Olvo
