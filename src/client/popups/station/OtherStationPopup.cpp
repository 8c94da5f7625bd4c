/*
 * Hands each track its index, the shared train prefab and the container menu, and leaves it to the
 * track to find its train. The tracks read SocialStationService during Awake, so the visited
 * station's data must be set before the popup is shown. The sample below does so with a made-up
 * station.
 */
#include "client/popups/station/OtherStationPopup.h"

#include "client/farm/FarmPopups.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/station/OtherUiTrack.h"
#include "client/popups/station/TrainContainerMenu.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/records/StationRecords.h"
#include "rules/station/SocialStationService.h"

namespace Olvo {

COMPONENT(OtherStationPopup, StationPopup);

static Fills fillOtherStationPopup(FarmPopups::ShowOtherStationPopup, [] { Popups::Show<OtherStationPopup>(); });

void OtherStationPopup::Awake() {
    StationPopup::Awake();
    for (size_t i = 0; i < tracks.size(); i++) tracks[i]->Init(int(i), trainPrefab, *trainContainerMenu);
}

// One train is being loaded, one is back, one is away.
POPUP_SAMPLE(OtherStationPopup) {
    const auto station = Rec<UserData::StationData>::New();
    for (const int64_t arrivalTime : {int64_t(0), int64_t(1), NEVER}) {
        station->trains.push_back(Rec<UserData::TrainData>::New());
        // Taken after the push, so the indices run from 0 to 2.
        station->trains.back()->index = int(station->trains.size()) - 1;
        station->trains.back()->arrivalTime = arrivalTime;
    }
    auto& slots = station->trains[0]->items;
    for (const Master::Item* item : MasterDataManager::Item.GetValues()) {
        const int index = int(slots.size());
        // Six slots at most, fewer if the master holds fewer items.
        if (index == 6) break;
        const auto slot = slots.emplace_back(Rec<UserData::TrainItem>::New());
        slot->index = index;
        slot->itemId = item->id;
        slot->itemCount = 2 + index;
        // Slots 0 and 3 are loaded, 1 and 4 ask for help, and 2 and 5 do neither.
        slot->loaded = index % 3 == 0;
        slot->helpRequested = index % 3 == 1;
    }
    SocialStationService::SetData(0, station);
    Popups::Show<OtherStationPopup>();
}

}  // namespace Olvo
