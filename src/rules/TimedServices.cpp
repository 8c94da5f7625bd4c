/*
 * Update functions sit in an array indexed by place. It is zeroed before any constructor runs, so
 * other source files can register in any order.
 */
#include "rules/TimedServices.h"

#include <array>
#include <cstddef>

namespace Olvo {

static std::array<TimedService::Update, size_t(TimedPlace::COUNT)> services;

TimedService::TimedService(TimedPlace place, Update update) { services[size_t(place)] = update; }

bool TimedService::IsTaken(TimedPlace place) { return services[size_t(place)] != nullptr; }

void TimedService::UpdateAll(int64_t now) {
    for (const Update update : services)
        if (update) update(now);
}

}  // namespace Olvo
