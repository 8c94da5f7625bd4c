#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class StatusNumText;

// The counter of fish points. While it is shown, their icons land on it.
class UiFishPoint : public Component {
public:
    void Awake() override;
    void OnDestroy() override;

private:
    Ref<Node> fishPointImage;
    Ref<StatusNumText> fishPointText;
    FIELDS(UiFishPoint, fishPointImage, fishPointText)
};

}  // namespace Olvo
