#pragma once

#include <cstdint>
#include <functional>

#include "base/Types.h"
#include "rules/api/FishingMessages.h"
#include "rules/player/ScreenPosition.h"

namespace Olvo {

// What a fishing game is worth: a point for each pair of a cleared stage, else for every second one.
class NikakudoriResult {
public:
    NikakudoriResult(int sessionId, int stagePoint, Rec<Net::Api::NikakudoriLogData> logData, int64_t lockEndTime);

    int64_t LockStartTime() const { return logData->e; }
    int64_t LockEndTime() const { return lockEndTime; }

    // Pays at once. The reply tells what went in, after boosts and caps.
    using OnReceived = std::function<void(int addedXp, int addedPoint)>;
    void Receive(OptionalPosition position, OnReceived onSucceeded) const;

private:
    int sessionId;
    Rec<Net::Api::NikakudoriLogData> logData;
    int64_t lockEndTime;
    bool cleared;
    int fishPoint, xp;
};

}  // namespace Olvo
