#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class TrainContainerMenu;

// A track in the popup of a visited station. Only the slots that wait for help show their goods and can be tapped.
class OtherUiTrack : public Component {
public:
    void Init(int trainIndex, const Template* trainPrefab, TrainContainerMenu& menu);

private:
    Ref<Node> closedSign, awaySign;
    FIELDS(OtherUiTrack, closedSign, awaySign)
};

}  // namespace Olvo
