/*
 * Holds the state of one visited station and answers questions about it, while the player's own
 * level and station decide the bonus and whether help counts as wanted. SetData replaces the whole
 * state, builds a train for each record that isn't null and announces the first answer. Later slot
 * changes come back through OnVisitedSlotChanged, which works on that same shared state until
 * Clear resets it.
 */
#include "rules/station/SocialStationService.h"

#include <algorithm>
#include <map>

#include "base/Clock.h"
#include "rules/Services.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/station/SocialTrainService.h"
#include "rules/station/StationService.h"

namespace Olvo {

namespace {

struct SocialStationState {
    StationStatus status = StationStatus::LOCKED;
    std::map<int, std::shared_ptr<SocialTrainService>> trainServices;
    int userId = 0;
};
ServiceState<SocialStationState> socialStationState;

// Of this player, who needs a station to help.
bool IsHelpWanted() {
    return StationService::GetStatus() == StationStatus::COMPLETED &&
           std::ranges::any_of(socialStationState->trainServices,
                               [](const auto& train) { return train.second->HasAnyWaitingHelp(); });
}

// Raises only false, and only when no help is wanted; while another slot still waits, listeners
// hear nothing.
void OnVisitedSlotChanged(TrainItemStatus) {
    if (!IsHelpWanted()) SocialStationService::OnHelpRequestChanged.Raise(socialStationState->userId, false);
}

// The cap applies to the level, not to the sum: with a base of 5 and a cap of 20, level 12 gives
// 17 and level 35 gives 25.
int XpBonusAt(int level) {
    return MasterDataManager::Setting.GetIntValue("help_load_bonus_xp_base_amount") +
           std::min(level, MasterDataManager::Setting.GetIntValue("help_load_bonus_xp_max_lv"));
}

}  // namespace

void SocialStationService::SetData(int userId, const Rec<UserData::StationData>& data) {
    SetData(userId, data, CoreDataService::GetLevel());
}

void SocialStationService::SetData(int userId, const Rec<UserData::StationData>& data, int level) {
    const int64_t now = Clock::DeviceNow();
    *socialStationState = {StationService::GetRepairStatus(*data->station, now), {}, userId};
    for (const auto& train : data->trains)
        if (!train.IsNull())
            socialStationState->trainServices[train->index] =
                std::make_shared<SocialTrainService>(userId, *train, now, XpBonusAt(level), OnVisitedSlotChanged);
    OnHelpRequestChanged.Raise(userId, IsHelpWanted());
}

void SocialStationService::Clear() { *socialStationState = {}; }

StationStatus SocialStationService::GetStatus() { return socialStationState->status; }

// Uses find because operator[] would insert a null train for an unknown index, and IsHelpWanted
// dereferences each entry.
std::shared_ptr<SocialTrainService> SocialStationService::GetTrainService(int trainIndex) {
    const auto found = socialStationState->trainServices.find(trainIndex);
    return found == socialStationState->trainServices.end() ? nullptr : found->second;
}

int SocialStationService::GetXpBonus() { return XpBonusAt(CoreDataService::GetLevel()); }

}  // namespace Olvo
