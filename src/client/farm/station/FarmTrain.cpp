/*
 * Shows a train's status on its engines and containers. It does not listen for changes itself:
 * after Init, its owner has to call SetTrainStatus for each new status.
 */
#include "client/farm/station/FarmTrain.h"

#include "client/farm/station/FarmTrainContainer.h"
#include "engine/scene/ComponentClass.h"
#include "rules/station/ITrainService.h"

namespace Olvo {

COMPONENT(FarmTrain, Component);

void FarmTrain::Init(std::shared_ptr<const ITrainService> newTrainService, TrainItemStatus bubbleStatus) {
    trainService = std::move(newTrainService);
    GetNode().SetBranchLayer(GetNode().Parent()->Layer());
    // Before SetTrainStatus, because handing a container its slot compares the slot's status with
    // bubbleStatus at once.
    for (FarmTrainContainer* container : containers) container->Init(bubbleStatus);
    SetTrainStatus(trainService->GetStatus());
}

void FarmTrain::SetTrainStatus(TrainStatus status) {
    const bool isLoading = status == TrainStatus::WAITING_FOR_LOADING;
    const bool isOutbound = isLoading || status == TrainStatus::WAITING_FOR_ARRIVAL;
    backImage->SetActive(isOutbound);
    frontImage->SetActive(!isOutbound);
    // Counts down because the last slot is drawn first: of four containers, the first gets slot 3
    // and the last slot 0.
    int slot = int(containers.size());
    for (FarmTrainContainer* container : containers)
        container->SetItemService(isLoading ? trainService->GetTrainItemService(--slot) : nullptr);
}

}  // namespace Olvo
