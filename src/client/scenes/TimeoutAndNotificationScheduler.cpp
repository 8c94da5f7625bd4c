/*
 * Handles the game's way into the background and back. A pause sets the reminders and a deadline;
 * a return before the deadline clears the reminders, and a later one loads the title. During the
 * tutorial neither happens.
 */
#include "client/scenes/TimeoutAndNotificationScheduler.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "client/scenes/GameInitializer.h"
#include "client/scenes/NotificationManager.h"
#include "client/ui/BlockLayer.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Constants.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(TimeoutAndNotificationScheduler, Component);

void TimeoutAndNotificationScheduler::OnPause(bool pausing) {
    if (!GameInitializer::IsInitialize() || TutorialService::IsProcessing()) return;
    const double now = Clock::RealTime();
    if (pausing) {
        NotificationManager::ScheduleAllNotifications();
        timeoutTimeSinceStartUp = now + (DEBUG_TIMEOUT_SEC > 0 ? DEBUG_TIMEOUT_SEC : Constants::TIMEOUT_SEC);
        paused = true;
        return;
    }
    const bool isLate = timeoutTimeSinceStartUp > 0 && now > timeoutTimeSinceStartUp;
    // A late return stays paused, so MainScene keeps its timed services stopped until the title
    // has replaced it.
    paused = isLate;
    if (!isLate) return NotificationManager::ClearAllNotifications();
    Log::Plain("Go back title because of TIMEOUT!");
    BlockLayer::LoadTitleScene();
}

void TimeoutAndNotificationScheduler::OnDestroy() {
    // While paused, the reminders were already set by OnPause and need no second round.
    if (!GameInitializer::IsInitialize() || paused || TutorialService::IsProcessing() || BlockLayer::IsInGame()) return;
    NotificationManager::ScheduleAllNotifications();
}

}  // namespace Olvo
