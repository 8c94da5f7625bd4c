#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Picture;

// "There is something to do here": over the station, a container, or a train that has brought a reward.
class FarmStationBubble : public Component {
public:
    static FarmStationBubble* Create(Node& parent, Vec2 position, const Sprite* sprite = nullptr);  // none: a "!"
    static void Remove(Ref<FarmStationBubble>& bubble);                                             // if there is one

private:
    void Init(Vec2 position, const Sprite* sprite);

    Ref<Picture> exclamationImage;
    FIELDS(FarmStationBubble, exclamationImage)
};

}  // namespace Olvo
