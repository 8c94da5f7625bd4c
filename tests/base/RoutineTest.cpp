#include "base/Routine.h"

#include <gtest/gtest.h>

#include <string>

#include "base/Clock.h"
#include "base/Event.h"

namespace Olvo {

static std::string told;

struct Guard {
    ~Guard() { told += "guard "; }
};

struct Countdown {
    int left;
    bool KeepWaiting() { return left-- > 0; }
};

static void Frame(double step = 0.1) {
    Clock::NextFrame(step);
    Routines::Update();
    told += "| ";
}

static Routine Child(int frames) {
    Guard guard;
    for (int i = 0; i < frames; i++) co_await NextFrame();
    told += "child ";
}

static Routine Parent() {
    told += "start ";
    co_await Child(1);
    co_await Child(0);
    auto over = std::make_shared<Countdown>(Countdown{0});
    co_await WaitFor(over);
    told += "over ";
    auto two = std::make_shared<Countdown>(Countdown{2});
    co_await WaitFor(two);
    told += "two ";
    co_await Seconds(0.25);
    told += "time ";
}

static Routine Forever() {
    Guard guard;
    while (true) co_await Child(1);
}

TEST(Routine, RunsOverFramesAsWritten) {
    RoutineOwner owner;
    const RoutineHandle handle = owner.Start(Parent());
    for (int i = 0; i < 7 && handle.IsRunning(); i++) Frame();
    EXPECT_EQ(told, "start child guard child guard over | | two | | | time | ");
}

TEST(Routine, EndsWithItsOwner) {
    told.clear();
    {
        RoutineOwner owner;
        owner.Start(Forever());
        Frame();
        EXPECT_EQ(told, "child guard | ");
        told.clear();
    }
    EXPECT_EQ(told, "guard guard ");  // the child's first
    Frame();
    EXPECT_EQ(told, "guard guard | ");
}

TEST(Routine, EventsWalkTheListAsItStood) {
    Event<int> event;
    std::string heard;
    Subscription second, third;
    Subscriptions later;
    Subscription first = event.Subscribe([&](int) {
        heard += 'a';
        second.Remove();
        third.End();
        later += event.Subscribe([&](int) { heard += 'd'; });
    });
    second = event.Subscribe([&](int) { heard += 'b'; });
    third = event.Subscribe([&](int) { heard += 'c'; });
    event.Raise(1);
    EXPECT_EQ(heard, "ab");
    first.End();
    event.Raise(1);
    EXPECT_EQ(heard, "abd");
}

}  // namespace Olvo
