#pragma once

#include <memory>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

class FarmTrainContainer;
class ITrainService;

// A train as it stands on either farm. It has an engine at each end; the one whose turn it is, is under steam.
class FarmTrain : public Component {
public:
    // Containers have a bubble while their slot has this status.
    void Init(std::shared_ptr<const ITrainService> newTrainService, TrainItemStatus bubbleStatus);
    void SetTrainStatus(TrainStatus status);

private:
    Ref<Node> frontImage, backImage;                  // what shows that an engine is under steam
    std::vector<Ref<FarmTrainContainer>> containers;  // as they are drawn: the last slot first
    std::shared_ptr<const ITrainService> trainService;
    FIELDS(FarmTrain, frontImage, backImage, containers)
};

}  // namespace Olvo
