#pragma once

#include "rules/orders/BaseQuestService.h"
#include "rules/player/AdUtil.h"

namespace Olvo {

// The quest that pays for watching a video, and then rests.
class VideoQuestService : public BaseQuestService {
public:
    static constexpr AdUtil::Type AdType = AdUtil::Type::REWARD_QUEST;

    bool IsAvailable() const;
    void Reset();
    bool Update(int64_t now);  // true in the frame in which its lock ends, if a video can be watched then
    void ReceiveReward(int64_t watchTime, OptionalPosition screenPosition, std::function<void()> onSucceeded);

private:
    bool unlocked = false;
};

}  // namespace Olvo
