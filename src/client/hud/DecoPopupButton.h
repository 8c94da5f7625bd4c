#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class HudMark;

// Opens the catalogue, and tells when there is something new in it.
class DecoPopupButton : public Component {
public:
    void Awake() override;

private:
    void OpenCatalogue();

    Ref<HudMark> exclamation;
    Subscription catalogueClosed;
    FIELDS(DecoPopupButton, exclamation)
};

}  // namespace Olvo
