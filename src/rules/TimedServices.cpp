#include "rules/TimedServices.h"

#include <array>
#include <cstddef>

namespace Olvo {

static std::array<TimedService::Update, size_t(TimedPlace::FARM_ADVERT) + 1> services;

TimedService::TimedService(TimedPlace place, Update update) { services[size_t(place)] = update; }

void TimedService::UpdateAll(int64_t now) {
    for (const Update update : services)
        if (update) update(now);
}

}  // namespace Olvo
