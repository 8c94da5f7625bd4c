#pragma once
// Reminders that appear while the game is in the background. On a desktop the game's icon calls for attention, as long
// as the game is minimised; a closed game stays quiet.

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

class LocalNotifications : public PhoneService<LocalNotifications> {
public:
    virtual void RegisterChannel(const NotificationChannel& channel) = 0;
    virtual void Schedule(const std::string& title, const std::string& body, int64_t delayMilliseconds) = 0;
    virtual void CancelAll() = 0;
    virtual void Update() {}  // called while the game is in the background

    static std::unique_ptr<LocalNotifications> MakeStandIn();
};

}  // namespace Olvo
