/*
 * Builds the slots of a visited train from its record and answers for them by index. The train's
 * status is worked out once, while the slots' statuses go on changing as the player helps.
 */
#include "rules/station/SocialTrainService.h"

#include <algorithm>

#include "rules/station/SocialTrainItemService.h"

namespace Olvo {

SocialTrainService::SocialTrainService(int userId, const UserData::TrainData& data, int64_t now, int xpBonus,
                                       const std::function<void(TrainItemStatus)>& onItemStatusChanged)
    : status(GetStatus(data, now)) {
    for (const auto& item : data.items) {
        if (item.IsNull()) continue;
        const auto slot = std::make_shared<SocialTrainItemService>(userId, data.index, item, xpBonus);
        // Attached after the slot's constructor has set the first status: a raise from there would
        // judge the station before this train is in its map.
        slot->OnStatusChanged.Always(onItemStatusChanged);
        itemServices[item->index] = slot;
    }
}

// An arrival time of 0 means the train hasn't left. With an arrival at 5000, 4999 is still waiting
// and 5000 has arrived.
TrainStatus SocialTrainService::GetStatus(const UserData::TrainData& data, int64_t now) {
    if (data.arrivalTime == 0) return TrainStatus::WAITING_FOR_LOADING;
    return now < data.arrivalTime ? TrainStatus::WAITING_FOR_ARRIVAL : TrainStatus::REWARD_ARRIVED;
}

std::shared_ptr<TrainItemServiceBase> SocialTrainService::GetTrainItemService(int index) const {
    const auto found = itemServices.find(index);
    return found == itemServices.end() ? nullptr : found->second;
}

bool SocialTrainService::HasAnyWaitingHelp() const {
    return std::ranges::any_of(
        itemServices, [](const auto& slot) { return slot.second->GetStatus() == TrainItemStatus::WAITING_WITH_HELP; });
}

}  // namespace Olvo
