#pragma once
// The four clocks. The frame loop moves the first two; tests and drives may set them all.

#include <cstdint>

namespace Olvo::Clock {

double GameTime();  // seconds of frame steps; routines and tweens wait on it
float DeltaTime();  // the last step
int64_t FrameCount();
double RealTime();     // seconds since the process started, running on while the machine sleeps
int64_t DeviceNow();   // Unix milliseconds, read afresh by each operation
int64_t ReadDevice();  // what the device's own clock shows, also after it was set back

// Takes over what the device's clock says now, at each login. When that is set back later, DeviceNow goes on from where
// it was: what has ended stays ended, in the game and for the server.
void FollowDevice();

void NextFrame(double step);  // called by the frame loop

// With simulated clocks real and device time follow the frame steps.
void Simulate(int64_t deviceNow);
void MoveDeviceClock(int64_t milliseconds);
void PassTime(double seconds);  // simulated clocks only: without frames, as while the application is away

// Sets the device clock for as long as it lives: the server replays actions at their own time.
class DeviceTimeScope {
public:
    explicit DeviceTimeScope(int64_t deviceNow);
    ~DeviceTimeScope();
    DeviceTimeScope(const DeviceTimeScope&) = delete;

private:
    int64_t before;
};

}  // namespace Olvo::Clock
