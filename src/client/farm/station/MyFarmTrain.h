#pragma once

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

class FarmLocomotive;
class TrainService;

// One of the player's trains on the farm: it pulls in, stands, and leaves. Once it is out of sight it is gone.
class MyFarmTrain : public Component {
public:
    static constexpr Vec2 MOVE_POSITION{4496, 2248};  // far up the track, seen from its resting place

    void Init(std::shared_ptr<TrainService> newService);

private:
    void OnTrainStatusChanged(TrainStatus status);
    void ArriveTrain();
    void DepartTrain();
    void Run(FarmLocomotive& leader, Vec2 to, Ease ease);

    Ref<FarmLocomotive> frontLocomotive, backLocomotive;
    std::shared_ptr<TrainService> service;
    Vec2 originalPosition;
    TweenRef anim;
    FIELDS(MyFarmTrain, frontLocomotive, backLocomotive)
};

}  // namespace Olvo
