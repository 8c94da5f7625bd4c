// Part of every test program. Offers and events follow the calendar, so tests begin on the day that drives do.

#include "base/Clock.h"

namespace Olvo {

[[maybe_unused]] static const bool isDayFixed = [] {
    constexpr int64_t SATURDAY_NOON = 1'798'286'400'000;  // 26 December 2026, UTC
    Clock::MoveDeviceClock(SATURDAY_NOON - Clock::DeviceNow());
    return true;
}();

}  // namespace Olvo
