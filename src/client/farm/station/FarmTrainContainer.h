#pragma once

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

class FarmStationBubble;
class TrainItemServiceBase;

// A goods car on the farm: shows how its slot stands.
class FarmTrainContainer : public Component {
public:
    void Init(TrainItemStatus newBubbleStatus) { bubbleStatus = newBubbleStatus; }  // in which it has a bubble
    void SetItemService(const std::shared_ptr<TrainItemServiceBase>& service);      // none: it stays closed
    void CloseLid();

    void OnDestroy() override { listener.End(); }

private:
    void OnItemStatusChanged(TrainItemStatus status);

    Ref<Node> lid;
    TrainItemStatus bubbleStatus = TrainItemStatus::HELPED;
    Ref<FarmStationBubble> containerBubble;
    Subscription listener;
    FIELDS(FarmTrainContainer, lid)
};

}  // namespace Olvo
