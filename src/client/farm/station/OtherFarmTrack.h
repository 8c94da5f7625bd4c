#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// A track of a visited farm, with the train that stands on it. Nothing runs there.
class OtherFarmTrack : public Component {
public:
    void Init(int index, const Template* farmTrainPrefab);

private:
    Ref<Node> trackImage;
    FIELDS(OtherFarmTrack, trackImage)
};

}  // namespace Olvo
