/*
 * Shows the station of another player's farm. The status is read once in Awake and not followed
 * afterwards, so house and tracks stay as they were on entering, while a tap reads it afresh.
 */
#include "client/farm/station/OtherFarmStation.h"

#include "client/farm/FarmPopups.h"
#include "client/farm/station/FarmStation.h"
#include "client/farm/station/OtherFarmTrack.h"
#include "client/popups/kit/Popups.h"
#include "engine/scene/ComponentClass.h"
#include "rules/station/SocialStationService.h"
#include "rules/station/StationService.h"

namespace Olvo {

COMPONENT(OtherFarmStation, Component);

void OtherFarmStation::Awake() {
    FarmStation* farmStation = Get<FarmStation>();
    farmStation->Init(Click);
    farmStation->SetStatus(SocialStationService::GetStatus());
    if (SocialStationService::GetStatus() != StationStatus::COMPLETED) return;
    for (size_t i = 0; i < tracks.size(); i++) tracks[i]->Init(int(i), farmTrainPrefab);
}

// False leaves the house still, as nothing happened. Once the other station is complete a tap
// always counts: it opens the popup if the player's own station is complete too, and otherwise
// tells why not.
bool OtherFarmStation::Click() {
    if (SocialStationService::GetStatus() != StationStatus::COMPLETED) return false;
    if (StationService::GetStatus() == StationStatus::COMPLETED) FarmPopups::ShowOtherStationPopup();
    else Popups::Tell("social_station_lock_message");
    return true;
}

}  // namespace Olvo
