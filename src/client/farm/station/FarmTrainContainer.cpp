/*
 * Keeps a container's lid and bubble in step with its slot. A service given to SetItemService is
 * followed until CloseLid or OnDestroy ends the listener.
 */
#include "client/farm/station/FarmTrainContainer.h"

#include "client/farm/station/FarmStationBubble.h"
#include "engine/scene/ComponentClass.h"
#include "rules/station/TrainItemServiceBase.h"

namespace Olvo {

COMPONENT(FarmTrainContainer, Component);

static constexpr Vec2 CONTAINER_BUBBLE_POSITION{0, 200};

void FarmTrainContainer::SetItemService(const std::shared_ptr<TrainItemServiceBase>& service) {
    if (!service) return CloseLid();
    listener = service->OnStatusChanged.Subscribe([this](TrainItemStatus status) { OnItemStatusChanged(status); });
    // The subscription reports changes, so the status as it stands now is applied by hand.
    OnItemStatusChanged(service->GetStatus());
}

void FarmTrainContainer::OnItemStatusChanged(TrainItemStatus status) {
    lid->SetActive(status == TrainItemStatus::SELF_LOADED);
    // A bubble that already stands is kept, so a repeated status does not make it pop up again.
    if (status != bubbleStatus) FarmStationBubble::Remove(containerBubble);
    else if (!containerBubble) containerBubble = FarmStationBubble::Create(GetNode(), CONTAINER_BUBBLE_POSITION);
}

void FarmTrainContainer::CloseLid() {
    lid->SetActive(true);
    // Ended here so that a later change of the slot cannot open the lid again.
    listener.End();
    FarmStationBubble::Remove(containerBubble);
}

}  // namespace Olvo
