#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Picture;

// The wheels and the rod of an engine on the farm. How they stand follows from how far the train is up its track.
class FarmLocomotive : public Component {
public:
    void SetPositionX(float x);

    void Awake() override { SetPositionX(0); }

private:
    void UpdateFrontWheel(float distance);
    void UpdateRearWheelAndBar(float distance);

    Ref<Picture> rearWheel, frontWheel;
    Ref<Node> bar;
    std::vector<Vec2> barPositions;           // half a turn of the crank
    std::vector<const Sprite*> wheelSprites;  // from one spoke to the next
    bool back = false;                        // at the far end: its crank is half a turn ahead
    FIELDS(FarmLocomotive, rearWheel, frontWheel, bar, barPositions, wheelSprites, back)
};

}  // namespace Olvo
