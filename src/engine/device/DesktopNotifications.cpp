/*
 * Holds reminders in memory until their time, then shows them on the desktop. `Update` takes those
 * due off the list and posts them over the session bus, or flashes the task bar when that fails. A
 * pause event empties out the due ones unseen. Both ways go through `TakeDue`, so a reminder is
 * handed out once at most.
 */
#include "engine/device/DesktopNotifications.h"

#include <SDL.h>
#include <systemd/sd-bus.h>

#include <algorithm>
#include <memory>

#include "base/Clock.h"
#include "engine/App.h"
#include "engine/device/PhoneCalls.h"
#include "engine/draw/Surface.h"

namespace Olvo {

std::unique_ptr<LocalNotifications> LocalNotifications::MakeStandIn() {
    return std::make_unique<DesktopNotifications>();
}

// False when the session has no bus, or nobody on it shows notifications.
static bool PostToDesktop(const Notification& notification) {
    static constexpr const char* SERVICE = "org.freedesktop.Notifications";
    static constexpr uint64_t PATIENCE_MICROSECONDS = 2'000'000;
    static constexpr int32_t USUAL_DURATION = -1;

    sd_bus* bus = nullptr;
    if (sd_bus_open_user(&bus) < 0) return false;
    // Closes the connection on each way out.
    const std::unique_ptr<sd_bus, decltype(&sd_bus_close_unref)> owner(bus, sd_bus_close_unref);
    // The call below waits for its reply, so a service that hangs can hold up the game for about 2
    // seconds per notification.
    sd_bus_set_method_call_timeout(bus, PATIENCE_MICROSECONDS);
    const char* application = Surface::HasWindow() ? SDL_GetWindowTitle(Surface::Window()) : "";
    // Application, the notification it replaces, icon, title, body, no actions, no hints, duration.
    return sd_bus_call_method(bus, SERVICE, "/org/freedesktop/Notifications", SERVICE, "Notify", nullptr, nullptr,
                              "susssasa{sv}i", application, 0u, "applications-games", notification.title.c_str(),
                              notification.body.c_str(), 0, 0, USUAL_DURATION) >= 0;
}

static void FlashTaskBar() {
    PhoneCalls::Note("task bar flashes");
    if (Surface::HasWindow()) SDL_FlashWindow(Surface::Window(), SDL_FLASH_UNTIL_FOCUSED);
}

// What came due in front of the player's eyes is no news when the window goes.
DesktopNotifications::DesktopNotifications() {
    // The due ones are dropped by ignoring the result; those still ahead stay scheduled.
    leaving = App::OnPause.Subscribe([this](bool) { TakeDue(); });
}

void DesktopNotifications::RegisterChannel(const NotificationChannel& channel) {
    PhoneCalls::Note("notification channel " + channel.id);
}

void DesktopNotifications::Schedule(const Notification& notification) {
    PhoneCalls::Note(TextOf("notification ", notification.fireTime - Clock::DeviceNow(), " ", notification.title, ": ",
                            notification.body));
    // The list is unsorted, and a time already past comes due at the next `Update`.
    scheduled.push_back(notification);
}

void DesktopNotifications::CancelAll() {
    PhoneCalls::Note("notifications cancel");
    scheduled.clear();
}

void DesktopNotifications::Update() {
    // Already off the list when posted, so a failed one is not tried again; the flash takes its
    // place.
    for (const Notification& notification : TakeDue())
        if (!PostToDesktop(notification)) FlashTaskBar();
}

std::vector<Notification> DesktopNotifications::TakeDue() {
    // The time is read once, so all are measured against the same moment. One due exactly now
    // counts as due.
    const auto isAhead = [now = Clock::DeviceNow()](const Notification& one) { return one.fireTime > now; };
    // Moves those ahead to the front and keeps the order within both groups. At time 60, fire
    // times 50, 90, 60 become 90 | 50, 60, and the last two are returned in the order they were
    // scheduled.
    const auto firstDue = std::stable_partition(scheduled.begin(), scheduled.end(), isAhead);
    std::vector<Notification> due(firstDue, scheduled.end());
    scheduled.erase(firstDue, scheduled.end());
    return due;
}

}  // namespace Olvo
