#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class OtherFarmTrack;

// The station of a visited farm, built once from what SocialStationService holds.
class OtherFarmStation : public Component {
public:
    void Awake() override;

private:
    static bool Click();

    std::vector<Ref<OtherFarmTrack>> tracks;  // by train index
    const Template* farmTrainPrefab = nullptr;
    FIELDS(OtherFarmStation, tracks, farmTrainPrefab)
};

}  // namespace Olvo
