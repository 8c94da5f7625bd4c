/*
 * Sets and clears the reminders on the device. ScheduleAllNotifications drops the old ones, reads
 * the title and the time once, and lets Schedule add the fire times of each kind. Every path goes
 * through NotificationScheduler, which registers the channel before its first use.
 */
#include "client/scenes/NotificationManager.h"

#include <utility>

#include "base/DateTimeUtil.h"
#include "engine/device/LocalNotifications.h"
#include "rules/master/MasterDataManager.h"
#include "rules/settings/ScheduleType.h"

namespace Olvo {

// Counted in the unit of DeviceUnixTime, as it is added to such a time.
static constexpr int64_t SHORTEST_REMINDER_DELAY = 1000;

// The device's service, which knows the channel from the first use on.
static LocalNotifications& NotificationScheduler() {
    static bool isRegistered = false;
    LocalNotifications& service = LocalNotifications::Get();
    // exchange returns the old value, so the channel is registered in the first call alone. Its
    // name and description come from the text table, which has to be loaded by then.
    if (!std::exchange(isRegistered, true))
        service.RegisterChannel({.id = NotificationManager::ChannelId,
                                 .name = MasterDataManager::Localize.GetText("local_notification_channel_name"),
                                 .description = MasterDataManager::Localize.GetText("local_notification_channel_desc"),
                                 .importance = 4});
    return service;
}

void NotificationManager::ClearAllNotifications() { NotificationScheduler().CancelAll(); }

void NotificationManager::ScheduleAllNotifications() {
    ClearAllNotifications();
    const std::string title = MasterDataManager::Localize.GetText("local_notification_title");
    const int64_t now = DateTimeUtil::DeviceUnixTime();
    // All kinds are compared with the same moment, however long the loop takes.
    for (const ScheduleType& kind : ScheduleType::ScheduleList()) Schedule(kind, title, now);
}

void NotificationManager::Schedule(const ScheduleType& kind, const std::string& title, int64_t now) {
    if (!kind.IsEnabled()) return;
    for (const int64_t time : kind.GetFireTimeList()) {
        // Tested before the comparison below, so that NEVER skips one entry and doesn't end the
        // list.
        if (time == NEVER) continue;
        // Ends this kind only; the others are still scheduled. With now at 50000, a time of 50500
        // stops the list and drops the later times, while 51000 is just far enough ahead.
        if (time < now + SHORTEST_REMINDER_DELAY) return;  // there is something to come back for already
        NotificationScheduler().Schedule({.channelId = ChannelId,
                                          .title = title,
                                          .body = MasterDataManager::Localize.GetText(kind.MessageKey),
                                          .smallIcon = "icon_notification_small",
                                          .largeIcon = "icon_notification_512",
                                          .fireTime = time});
    }
}

}  // namespace Olvo
