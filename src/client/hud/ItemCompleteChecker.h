#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class HudMark;

// The marks of the order board and the station: the stock suffices for something, or a train has come.
class ItemCompleteChecker : public Component {
public:
    void Awake() override;

private:
    Ref<HudMark> orderCheckImage, stationCheckImage, stationExclamationImage;
    FIELDS(ItemCompleteChecker, orderCheckImage, stationCheckImage, stationExclamationImage)
};

}  // namespace Olvo
