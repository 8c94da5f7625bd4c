#include "client/popups/station/MyStationPopup.h"

#include "client/farm/FarmPopups.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/station/MyTrainContainerMenu.h"
#include "client/popups/station/MyUiTrack.h"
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

void MyStationPopup::SetUpTracks(int unlockedCount) {
    MyTrainContainerMenu& menu = *trainContainerMenu->Get<MyTrainContainerMenu>();
    for (int i = 0; i <= unlockedCount && i < int(tracks.size()); i++) tracks[size_t(i)]->Init(i, menu);
}

}  // namespace Olvo
