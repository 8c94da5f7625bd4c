#pragma once
// The services that watch the clock. In each frame all get the same device time, in this order. A service takes its
// place in its source file:
//
//     static TimedService timedSync(TimedPlace::SYNC, SyncService::Update);

#include <cstdint>

namespace Olvo {

enum class TimedPlace {
    ORDERS,
    STATION,
    QUESTS,
    INBOX,
    LIMITED_SHOP,
    LIMITED_PACKS,
    SPECIAL_ITEMS,
    BONUS_CAMPAIGN,
    VISITOR_EVENT,
    SYNC,
    FARM_ADVERT,
    COUNT,
};

class TimedService {
public:
    using Update = void (*)(int64_t now);
    TimedService(TimedPlace place, Update update);
    static void UpdateAll(int64_t now);
    static bool IsTaken(TimedPlace place);
};

}  // namespace Olvo
