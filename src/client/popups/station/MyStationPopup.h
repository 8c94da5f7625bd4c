#pragma once

#include <vector>

#include "client/popups/station/StationPopup.h"

namespace Olvo {

class MyUiTrack;

// The player's station: the trains that are owned, and the next one to be bought.
class MyStationPopup : public StationPopup {
public:
    void Awake() override;

private:
    void SetUpTracks(int unlockedCount);

    std::vector<Ref<MyUiTrack>> tracks;  // by train index
    FIELDS(MyStationPopup, tracks)
};

}  // namespace Olvo
