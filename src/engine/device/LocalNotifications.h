#pragma once
// Reminders that appear while the game is in the background. For a desktop see DesktopNotifications.

#include <cstdint>
#include <string>

#include "engine/device/PhoneService.h"

namespace Olvo {

struct NotificationChannel {
    std::string id, name, description;
    int importance = 3;  // none 0, low 2, default 3, high 4
    bool bypassesDoNotDisturb = false, showsBadge = true, lights = true, vibrates = false;
    int lockScreenVisibility = 0;  // secret -1, private 0, public 1
};

struct Notification {
    std::string channelId, title, body;
    std::string smallIcon, largeIcon;  // a phone's package brings them
    int64_t fireTime = 0;              // device time
};

class LocalNotifications : public PhoneService<LocalNotifications> {
public:
    virtual void RegisterChannel(const NotificationChannel& channel) = 0;
    virtual void Schedule(const Notification& notification) = 0;
    virtual void CancelAll() = 0;
    virtual void Update() {}  // called while the game is in the background

    static std::unique_ptr<LocalNotifications> MakeStandIn();
};

}  // namespace Olvo
