/*
 * Sets up one track from the train service at its index. Without a service the track picture is
 * hidden, and a train still awaited leaves the track empty.
 */
#include "client/farm/station/OtherFarmTrack.h"

#include "base/Log.h"
#include "client/farm/station/FarmTrain.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/station/SocialStationService.h"
#include "rules/station/SocialTrainService.h"

namespace Olvo {

COMPONENT(OtherFarmTrack, Component);

void OtherFarmTrack::Init(int index, const Template* farmTrainPrefab) {
    const auto service = SocialStationService::GetTrainService(index);
    trackImage->SetActive(service != nullptr);
    if (!service) return;
    Log::Plain("Train ", StatusName(service->GetStatus()));
    if (service->GetStatus() == TrainStatus::WAITING_FOR_ARRIVAL) return;
    // The status passed on is fixed, so a standing train is shown as WAITING_WITH_HELP whatever
    // its service says.
    if (FarmTrain* train = CopyAs<FarmTrain>(farmTrainPrefab, &GetNode()))
        train->Init(service, TrainItemStatus::WAITING_WITH_HELP);
}

}  // namespace Olvo
