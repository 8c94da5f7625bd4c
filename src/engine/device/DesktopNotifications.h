#pragma once

#include <vector>

#include "base/Event.h"
#include "engine/device/LocalNotifications.h"

namespace Olvo {

// Reminders on a desktop, while the game is minimised: through the session's notification service, and where there is
// none by a flashing task bar. They live in this process, so a closed game stays quiet.
class DesktopNotifications : public LocalNotifications {
public:
    DesktopNotifications();

    void RegisterChannel(const NotificationChannel& channel) override;
    void Schedule(const Notification& notification) override;
    void CancelAll() override;
    void Update() override;

private:
    std::vector<Notification> TakeDue();

    std::vector<Notification> scheduled;
    Subscription leaving;
};

}  // namespace Olvo
