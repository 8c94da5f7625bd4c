/*
 * Mirrors a train for the other direction, and passes the setup and the check marks on to its
 * containers.
 */
#include "client/popups/station/UiTrain.h"

#include "engine/scene/ComponentClass.h"
#include "rules/station/ITrainService.h"

namespace Olvo {

COMPONENT(UiTrain, Component);

void UiTrain::Turn() {
    firstCar->SetScale({-firstCar->Scale().x, 1});
    // Both x positions change sign, so a second call turns the train back: 40 becomes -40, then 40
    // again.
    for (Node* node : {firstCar.Get(), &GetNode()}) node->SetPosition({-node->Position().x, node->Position().y});
}

void UiTrain::SetupContainers(const ITrainService& service, const UiTrainContainer::Behavior& behavior) {
    for (size_t i = 0; i < containers.size(); i++) containers[i]->Init(service.GetTrainItemService(int(i)), behavior);
}

void UiTrain::CheckAll() {
    for (UiTrainContainer* container : containers) container->ShowCheckImage();
}

}  // namespace Olvo
