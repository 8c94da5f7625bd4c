#pragma once

#include <cstdint>
#include <string>

namespace Olvo {

struct ScheduleType;

// Tells the player who has left when the farm's work is done.
class NotificationManager {
public:
    static constexpr const char* ChannelId = "scheduled_channel";

    static void ScheduleAllNotifications();  // in place of the earlier ones
    static void ClearAllNotifications();
    static void Schedule(const ScheduleType& kind, const std::string& title, int64_t now);
};

}  // namespace Olvo
