#pragma once

#include <functional>
#include <map>
#include <memory>

#include "base/Event.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/StationRecords.h"
#include "rules/station/ITrainService.h"

namespace Olvo {

class PresentDataService;
class TrainItemService;

// One of the player's three trains, owned or not: it waits for its load, is away, and comes back with a reward.
class TrainService : public ITrainService, public std::enable_shared_from_this<TrainService> {
public:
    static constexpr int64_t ARRIVING_TIME = 7000;  // milliseconds in which it pulls in

    // What the station wants to hear of.
    struct Listener {
        std::function<void()> OnInternalStatusChanged;  // slots or reward
        std::function<void()> OnLoadConflicted;
    };

    Event<TrainStatus> OnStatusChanged;

    // Without a record the train is not owned.
    static std::shared_ptr<TrainService> Create(int trainIndex, Rec<UserData::TrainData> data, int level, int64_t now,
                                                Listener listener);

    TrainStatus GetStatus() const override { return status; }
    bool IsOwned() const { return status != TrainStatus::NOT_ENOUGH_LEVEL && status != TrainStatus::LOCKED; }
    int TrainIndex() const { return trainIndex; }
    int UnlockLevel() const { return unlockLevel; }
    int UnlockCoin() const { return unlockCoin; }
    int64_t ArrivalTime() const { return data->arrivalTime; }
    int64_t DepartureTime() const { return data->departureTime; }
    const PresentDataService* RewardService() const { return rewardService.get(); }  // only while REWARD_ARRIVED

    // There are slots only while it waits for loading.
    std::shared_ptr<TrainItemServiceBase> GetTrainItemService(int index) const override;
    std::shared_ptr<TrainItemService> GetOwnItemService(int index) const;
    bool CanHelpRequest() const;  // for one slot of a train
    bool IsAnyCompleteItems() const;
    bool IsArrivedOrHelped() const;
    bool IsWaitingHelp() const;

    // --- What the player does
    void Unlock();          // the caller has checked the level
    bool ShortenArrival();  // false: nothing to shorten, or too few jewels
    void ReceiveRewards(OptionalPosition screenPosition);

    // --- For the station
    void Update(int64_t now);
    void SetArriving(int64_t now);
    void ArrivePending(int64_t startTime);  // nothing unless it is held back
    void UpdateUnlockLevelStatus(int level);
    void BeginLoading(const Rec<UserData::TrainData>& newData);      // with new slots
    void SetTrainItemData(const Rec<UserData::TrainData>& newData);  // a full train leaves

private:
    TrainService(int trainIndex, Rec<UserData::TrainData> data, Listener listener);
    TrainStatus Classify(int level, int64_t now) const;
    void SetStatus(TrainStatus newStatus);
    void CreateItemServices();
    bool HasSlot(TrainItemStatus wanted) const;

    const int trainIndex;
    int unlockLevel = 0, unlockCoin = 0;
    TrainStatus status = TrainStatus::NOT_ENOUGH_LEVEL;
    Rec<UserData::TrainData> data;
    std::map<int, std::shared_ptr<TrainItemService>> itemServices;
    std::shared_ptr<PresentDataService> rewardService;
    Listener listener;
};

}  // namespace Olvo
