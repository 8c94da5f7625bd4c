#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

// While the game is in the background the timed services stop, and reminders are set. Who comes back after long starts
// at the title again, so that the next login brings the server's state.
class TimeoutAndNotificationScheduler : public Component {
public:
    static inline double DEBUG_TIMEOUT_SEC = 0;  // above 0 it counts instead

    bool IsPaused() const { return paused; }
    void OnPause(bool pausing) override;
    void OnDestroy() override;

private:
    bool paused = false;
    double timeoutTimeSinceStartUp = 0;  // 0 until the first pause
};

}  // namespace Olvo
