#pragma once

#include <vector>

#include "client/popups/station/StationPopup.h"

namespace Olvo {

class OtherUiTrack;

// The station of a visited farm, where the player helps with the slots that were asked for.
class OtherStationPopup : public StationPopup {
public:
    void Awake() override;

private:
    std::vector<Ref<OtherUiTrack>> tracks;  // by train index
    const Template* trainPrefab = nullptr;
    FIELDS(OtherStationPopup, tracks, trainPrefab)
};

}  // namespace Olvo
