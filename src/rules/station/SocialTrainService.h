#pragma once

#include <functional>
#include <map>
#include <memory>

#include "rules/records/StationRecords.h"
#include "rules/station/ITrainService.h"

namespace Olvo {

class SocialTrainItemService;

// A train of a visited farm. It keeps the status that it had when the visit began.
class SocialTrainService : public ITrainService {
public:
    SocialTrainService(int userId, const UserData::TrainData& data, int64_t now, int xpBonus,
                       const std::function<void(TrainItemStatus)>& onItemStatusChanged);

    TrainStatus GetStatus() const override { return status; }
    std::shared_ptr<TrainItemServiceBase> GetTrainItemService(int index) const override;
    bool HasAnyWaitingHelp() const;

    static TrainStatus GetStatus(const UserData::TrainData& data, int64_t now);

private:
    const TrainStatus status;
    std::map<int, std::shared_ptr<SocialTrainItemService>> itemServices;
};

}  // namespace Olvo
