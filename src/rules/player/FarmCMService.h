#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "base/Event.h"
#include "rules/player/ScreenPosition.h"

namespace Olvo {

class PresentDataService;
class RewardVideoService;

// The advert on the farm: now and then a video for coins and a present of the server's choice.
class FarmCMService {
public:
    enum class FarmCMStatus { NOT_ENOUGH_LEVEL = 0, LOCKED = 1, AVAILABLE = 2 };

    static inline Event<bool> OnAvailableChanged;

    static std::shared_ptr<RewardVideoService> Init(int64_t lastWatchTime);
    static void Clear();
    static void Update(int64_t now);

    static FarmCMStatus GetStatus();
    static int GetUnlockLevel();
    static bool IsAvailable();  // and a video is ready

    static void Cancel();  // declined: the offer rests for a short while

    // The coins come at once, the present with the reply. Without a reply there is none.
    using OnRewarded = std::function<void(int coins, const PresentDataService* present)>;
    static void ReceiveRewards(int64_t watchedAt, OptionalPosition screenPosition, OnRewarded onApiSuccess);
};

}  // namespace Olvo
