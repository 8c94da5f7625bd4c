#pragma once

#include <memory>

#include "rules/station/StationStatus.h"

namespace Olvo {

class TrainItemServiceBase;

// What is needed to draw a train, the player's own or one of a visited farm.
class ITrainService {
public:
    virtual ~ITrainService() = default;
    virtual TrainStatus GetStatus() const = 0;
    virtual std::shared_ptr<TrainItemServiceBase> GetTrainItemService(int index) const = 0;  // null: no such slot
};

}  // namespace Olvo
