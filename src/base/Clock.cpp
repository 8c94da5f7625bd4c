#include "base/Clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <optional>

namespace Olvo::Clock {

static double gameTime = 0;
static double lastStep = 0;
static int64_t frameCount = 0;

static bool simulated = false;
static double simulatedReal = 0;
static int64_t simulatedDevice = 0;  // at simulatedReal 0
static int64_t deviceOffset = 0;
static int64_t fixedDevice = -1;

// When the process started, by the device clock at its most advanced. Without it that clock may go back.
static std::optional<int64_t> latestStart;

static double SystemSeconds() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return double(now.tv_sec) + double(now.tv_nsec) * 1e-9;
}

static const double startedAt = SystemSeconds();

double GameTime() { return gameTime; }
float DeltaTime() { return float(lastStep); }
int64_t FrameCount() { return frameCount; }
double RealTime() { return simulated ? simulatedReal : SystemSeconds() - startedAt; }

int64_t ReadDevice() {
    if (simulated) return simulatedDevice + int64_t(simulatedReal * 1000) + deviceOffset;
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count() + deviceOffset;
}

int64_t DeviceNow() {
    if (fixedDevice >= 0) return fixedDevice;
    const int64_t now = ReadDevice();
    if (!latestStart) return now;
    constexpr int64_t READING = 10;  // two clocks are never read at once
    const int64_t start = now - int64_t(RealTime() * 1000);
    latestStart = std::max(*latestStart, start);
    return start < *latestStart - READING ? now + *latestStart - start : now;
}

void FollowDevice() { latestStart = 0; }

void NextFrame(double step) {
    lastStep = step;
    gameTime += step;
    simulatedReal += step;
    frameCount++;
}

void Simulate(int64_t deviceNow) {
    simulated = true;
    deviceOffset = 0;
    simulatedDevice = deviceNow - int64_t(simulatedReal * 1000);
    latestStart.reset();
}

void MoveDeviceClock(int64_t milliseconds) { deviceOffset += milliseconds; }
void PassTime(double seconds) { simulatedReal += seconds; }

DeviceTimeScope::DeviceTimeScope(int64_t deviceNow) : before(fixedDevice) { fixedDevice = deviceNow; }
DeviceTimeScope::~DeviceTimeScope() { fixedDevice = before; }

}  // namespace Olvo::Clock
