#pragma once

#include <functional>

#include "base/Event.h"
#include "engine/scene/Geometry.h"
#include "engine/scene/Ref.h"

namespace Olvo {

class ScrollView;

// Tells when a list has been scrolled away from where something small was opened in it.
class ScrollHelper {
public:
    static constexpr float THRESHOLD_SCROLL = 50;

    ScrollHelper(ScrollView& scrollRect, std::function<void()> onScrolled);
    void SetUpThreshold();  // counts from here on
    void ResetThreshold() { isWatching = false; }

private:
    Ref<ScrollView> scrollRect;
    std::function<void()> onScrolled;
    Vec2 start;
    bool isWatching = false;
    Subscription moved;
};

}  // namespace Olvo
