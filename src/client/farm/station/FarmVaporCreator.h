#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class AnimationRoot;

// The chimney of an engine on the farm: a puff for each stretch of the way, which stays behind over the track.
class FarmVaporCreator : public Component {
public:
    void Init(Node& track);  // before each run
    void SetPositionX(float x);
    void LetOffSteam();  // as it comes to a stand
    void Simmer();

private:
    void CreateVapor();

    const Template* vapor = nullptr;
    Ref<Node> chimney, cylinder;
    Ref<AnimationRoot> wisps;
    bool back = false;  // leads departures; the other one leads arrivals
    Ref<Node> trackTransform;
    float nextX = 0;  // where the next puff is due
    int orderNo = 0;
    FIELDS(FarmVaporCreator, vapor, chimney, cylinder, wisps, back)
};

}  // namespace Olvo
