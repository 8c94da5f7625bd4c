#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// The engine of a train in the station's popup: its wheels roll without slipping, and the rod follows the rear one.
class UiLocomotive : public Component {
public:
    void SetPositionX(float x);

    void Awake() override;

private:
    float SetRotation(Node& wheel, float x) const;  // gives the degrees

    Ref<Node> rearWheel, middleWheel, frontWheel, joint;
    float jointDistance = 0;
    FIELDS(UiLocomotive, rearWheel, middleWheel, frontWheel, joint)
};

}  // namespace Olvo
