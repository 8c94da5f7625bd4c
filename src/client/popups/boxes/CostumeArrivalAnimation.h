#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class OpenCanvasArea;

// The second act of an opening, when the loot box held a costume.
class CostumeArrivalAnimation : public Component {
public:
    void Init(OpenCanvasArea& area, int costumeId, std::function<void()> onReceive);
    void Click();

private:
    static constexpr float COSTUME_SCALE1 = 1.3125f, COSTUME_SCALE2 = 1.25f;

    const Template* costumeArrivalPrefab = nullptr;
    std::function<void()> receiveAction;
    bool completed = false;
    FIELDS(CostumeArrivalAnimation, costumeArrivalPrefab)
};

}  // namespace Olvo
