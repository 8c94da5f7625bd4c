#pragma once

#include <memory>
#include <vector>

#include "client/popups/station/UiTrainContainer.h"

namespace Olvo {

class MyTrainContainerMenu;
class MyUiTrain;
class TrainService;
class TrainStatusLayout;

// A track in the popup of the player's station: the train on it, and the panel of its status.
class MyUiTrack : public Component {
public:
    void Init(int trainIndex, MyTrainContainerMenu& menu);  // nothing the second time
    bool IsTrainLeaving() const;

    void Update() override;

private:
    enum class Heading { OUT, HOME };

    void OnTrainStatusChanged(TrainStatus status);
    void CreateTrain(Heading heading);
    bool CreateDepartingTrain();
    void DepartTrain(int timeSince);
    void UpdateStatusLayouts();
    UiTrainContainer::Behavior CreateBehavior(MyTrainContainerMenu& menu) const;

    std::vector<Ref<TrainStatusLayout>> layouts;
    Ref<Node> closedSign;  // until the track is set up
    const Template* myTrainPrefab = nullptr;
    Ref<MyUiTrain> myTrain;
    std::shared_ptr<TrainService> service;
    UiTrainContainer::Behavior behavior;
    FIELDS(MyUiTrack, closedSign, myTrainPrefab)
};

}  // namespace Olvo
