/*
 * Shows a visited player's train once, as it stands when the popup opens; no status changes are
 * followed here. Init picks one of four pictures: closed, away, returned, or loading with
 * containers that can be tapped.
 */
#include "client/popups/station/OtherUiTrack.h"

#include "client/popups/station/TrainContainerMenu.h"
#include "client/popups/station/UiTrain.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/station/SocialStationService.h"
#include "rules/station/SocialTrainItemService.h"
#include "rules/station/SocialTrainService.h"

namespace Olvo {

COMPONENT(OtherUiTrack, Component);

static bool WaitsForHelp(const TrainItemServiceBase& slot) {
    return slot.GetStatus() == TrainItemStatus::WAITING_WITH_HELP;
}

static bool IsHelpedByPlayer(const TrainItemServiceBase& slot) {
    // The cast holds as long as the behavior is only given to trains of SocialStationService.
    return static_cast<const SocialTrainItemService&>(slot).HelpedMySelf();
}

void OtherUiTrack::Init(int trainIndex, const Template* trainPrefab, TrainContainerMenu& containerMenu) {
    const auto service = SocialStationService::GetTrainService(trainIndex);
    // The closed sign stays up for a track without a train.
    if (!service) return;
    closedSign->SetActive(false);
    if (service->GetStatus() == TrainStatus::WAITING_FOR_ARRIVAL) return awaySign->SetActive(true);
    UiTrain* train = CopyAs<UiTrain>(trainPrefab, &GetNode());
    if (!train) return;
    // A returned train is only turned; its containers get no behavior.
    if (service->GetStatus() == TrainStatus::REWARD_ARRIVED) return train->Turn();
    const auto click = [menu = &containerMenu](const UiTrainContainer::Slot& slot, const Node& container) {
        // The result is not needed: a second tap on the same container simply hides the menu.
        menu->Show(slot, container);
    };
    train->SetupContainers(*service, {.IsItemVisible = WaitsForHelp,
                                      .IsHelperVisible = IsHelpedByPlayer,
                                      .IsInteractable = WaitsForHelp,
                                      .Click = click});
}

}  // namespace Olvo
