#include "engine/device/DesktopNotifications.h"

#include <gmock/gmock.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <systemd/sd-bus.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>
#include <future>

#include "base/Clock.h"
#include "base/Files.h"
#include "engine/App.h"
#include "engine/device/PhoneCalls.h"
#include "tests/base/TestFolder.h"

namespace Olvo {

// Each test has a session bus of its own, so nothing appears on a real desktop.
class DesktopNotificationsTest : public testing::Test {
protected:
    void SetUp() override {
        const std::string address = "unix:path=" + (folder.path / "bus").string();
        const std::string rules = folder.path / "bus.conf";
        Files::Write(rules, "<busconfig><listen>" + address + R"(</listen><policy context="default"><allow own="*"/>
            <allow send_destination="*"/><allow receive_sender="*"/></policy></busconfig>)");
        setenv("DBUS_SESSION_BUS_ADDRESS", address.c_str(), 1);
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        if ((daemon = fork()) == 0) {
            prctl(PR_SET_PDEATHSIG, SIGKILL);
            dup2(ends[1], STDOUT_FILENO);
            execlp("dbus-daemon", "dbus-daemon", "--config-file", rules.c_str(), "--print-address", nullptr);
            _exit(127);
        }
        close(ends[1]);
        char said[256];
        ASSERT_GT(read(ends[0], said, sizeof said), 0) << "dbus-daemon does not start";
        Clock::Simulate(0);
        reminders.Schedule({.title = "Note", .body = "Eggs", .fireTime = 5000});
    }

    void TearDown() override {
        if (daemon <= 0) return;
        kill(daemon, SIGKILL);
        waitpid(daemon, nullptr, 0);
    }

    bool Flashes() {
        PhoneCalls::Take();
        reminders.Update();
        return PhoneCalls::Take() == std::vector<std::string>{"task bar flashes"};
    }

    // Plays the desktop's service for one call.
    static std::string TakeNotification(sd_bus* bus) {
        sd_bus_message* call = nullptr;
        while (!call || !sd_bus_message_is_method_call(call, "org.freedesktop.Notifications", "Notify")) {
            call = sd_bus_message_unref(call);
            if (sd_bus_process(bus, &call) == 0 && sd_bus_wait(bus, 20'000'000) <= 0) return "no call";
        }
        const char *title = "", *body = "";
        sd_bus_message_read(call, "susss", nullptr, nullptr, nullptr, &title, &body);
        const std::string told = TextOf(sd_bus_message_get_signature(call, true), " ", title, " ", body);
        sd_bus_reply_method_return(call, "u", 1u);
        sd_bus_message_unref(call);
        sd_bus_flush_close_unref(bus);
        return told;
    }

    TestFolder folder;
    pid_t daemon = 0;
    DesktopNotifications reminders;
};

TEST_F(DesktopNotificationsTest, TheDesktopsServiceShowsWhatIsDue) {
    sd_bus* bus = nullptr;
    ASSERT_GE(sd_bus_open_user(&bus), 0);
    ASSERT_GE(sd_bus_request_name(bus, "org.freedesktop.Notifications", 0), 0);
    auto shown = std::async(std::launch::async, TakeNotification, bus);
    Clock::MoveDeviceClock(5000);
    EXPECT_FALSE(Flashes());
    EXPECT_EQ(shown.get(), "susssasa{sv}i Note Eggs");
}

TEST_F(DesktopNotificationsTest, WithoutAServiceTheTaskBarFlashesOnce) {
    EXPECT_FALSE(Flashes());
    Clock::MoveDeviceClock(5000);
    EXPECT_TRUE(Flashes());
    EXPECT_FALSE(Flashes());
}

TEST_F(DesktopNotificationsTest, WhatCameDueBeforeTheWindowWentIsNotTold) {
    Clock::MoveDeviceClock(6000);
    App::OnPause.Raise(true);
    EXPECT_FALSE(Flashes());
}

}  // namespace Olvo
