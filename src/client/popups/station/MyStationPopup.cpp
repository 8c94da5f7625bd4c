/*
 * Sets up the station's tracks and holds back the words about thanks until they can be seen. A
 * track's click handler calls TellOfThanks, which only raises a flag; Update says the words once
 * nothing blocks and no train is leaving.
 */
#include "client/popups/station/MyStationPopup.h"

#include <algorithm>
#include <utility>

#include "client/farm/FarmPopups.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/station/MyTrainContainerMenu.h"
#include "client/popups/station/MyUiTrack.h"
#include "client/ui/BlockLayer.h"
#include "engine/scene/ComponentClass.h"
#include "rules/station/StationService.h"

namespace Olvo {

COMPONENT(MyStationPopup, StationPopup);

static Fills fillStationPopup(FarmPopups::ShowStationPopup, MainPopupManager::ShowStationPopup);

void MyStationPopup::Awake() {
    StationPopup::Awake();
    SetUpTracks(StationService::UnlockedTrainCount());
    subscriptions += StationService::OnTrainUnlocked.Subscribe([this](int count) { SetUpTracks(count); });
}

// Only the reply tells whether the thanks send a train off.
void MyStationPopup::Update() {
    const auto leaves = [](const MyUiTrack* track) { return track->IsTrainLeaving(); };
    if (owesWords && !BlockLayer::IsBlocking() && std::ranges::none_of(tracks, leaves)) SayOwedWords();
}

void MyStationPopup::OnDestroy() {
    // Closing early must not swallow words still owed.
    SayOwedWords();
    StationPopup::OnDestroy();
}

void MyStationPopup::SayOwedWords() {
    // The flag is cleared as it is read, so Update and OnDestroy can't both say them.
    if (std::exchange(owesWords, false)) Popups::Tell("station_help_send_reward");
}

void MyStationPopup::SetUpTracks(int unlockedCount) {
    MyTrainContainerMenu& menu = *trainContainerMenu->Get<MyTrainContainerMenu>();
    // With 2 trains unlocked, tracks 0, 1 and 2 are set up; those already set up return at once
    // from Init.
    for (int i = 0; i <= unlockedCount && i < int(tracks.size()); i++) tracks[size_t(i)]->Init(i, menu);
}

}  // namespace Olvo
