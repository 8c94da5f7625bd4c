#pragma once

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

class FarmStationBubble;
class MyFarmTrain;
class TrainService;

// A track of the player's farm: laid once its train is owned. It brings the train into view, and its reward's bubble.
class MyFarmTrack : public Component {
public:
    void Init(int index, const Template* newTrainTemplate);

private:
    void OnTrainStatusChanged(TrainStatus status);
    void UpdateRewardBubble();

    Ref<Node> trackImage;
    const Template* farmTrainPrefab = nullptr;
    Ref<FarmStationBubble> trackBubble;
    Ref<MyFarmTrain> farmTrain;
    std::shared_ptr<TrainService> service;
    FIELDS(MyFarmTrack, trackImage)
};

}  // namespace Olvo
