#pragma once

#include <vector>

#include "client/popups/station/UiTrainContainer.h"

namespace Olvo {

class ITrainService;

// A train in a station's popup, seen from the side: its engine is on the right, ready to leave.
class UiTrain : public Component {
public:
    void Turn();  // the engine changes ends
    void SetupContainers(const ITrainService& service, const UiTrainContainer::Behavior& behavior);
    void CheckAll();

private:
    Ref<Node> firstCar;
    std::vector<Ref<UiTrainContainer>> containers;  // by slot index
    FIELDS(UiTrain, firstCar, containers)
};

}  // namespace Olvo
