#pragma once

#include <vector>

#include "client/popups/station/StationPopup.h"

namespace Olvo {

class MyUiTrack;

// The player's station: the trains that are owned, and the next one to be bought.
class MyStationPopup : public StationPopup {
public:
    void TellOfThanks() { owesWords = true; }  // once no train leaves any more, for the words would hide it

    void Awake() override;
    void Update() override;
    void OnDestroy() override;

private:
    void SetUpTracks(int unlockedCount);
    void SayOwedWords();

    std::vector<Ref<MyUiTrack>> tracks;  // by train index
    bool owesWords = false;
    FIELDS(MyStationPopup, tracks)
};

}  // namespace Olvo
