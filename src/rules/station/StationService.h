#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "base/Event.h"
#include "base/Types.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

class TrainService;
namespace UserData {
struct StationData;
struct StationUnlockData;
struct SyncHelpedTrainData;
}  // namespace UserData

// The player's station: repaired once, then it runs up to three trains.
class StationService {
public:
    static constexpr int TRAIN_NUM = 3;
    static constexpr int64_t ARRIVE_PENDING_DIFF_TIME = 500;  // milliseconds between trains that were held back

    static inline Event<StationStatus> OnStatusChanged;
    static inline Event<> OnInternalStatusChanged;  // the answers of `IsAny...` may be others now
    static inline Event<int> OnTrainUnlocked;       // how many there are now

    static void SetEntity(const Rec<UserData::StationData>& entity);
    static void SetSyncData(const UserData::SyncHelpedTrainData& helped);
    static void Update(int64_t now);
    static void CheckUnlockLevel(int level);

    static StationStatus GetStatus();
    static StationStatus GetRepairStatus(const UserData::StationUnlockData& station, int64_t now);  // at any level

    // --- The repair. Callers offer each step only in its status.
    static int UnlockLevel();
    static int UnlockCoin();
    static int RepairTime();  // seconds
    static int64_t RepairStartTime();
    static int64_t RepairEndTime();
    static void Repair(std::function<void()> onExecuted);
    static bool ShortenRepair();
    static void Complete(std::function<void()> onApiSuccess);

    // --- Trains
    static std::shared_ptr<TrainService> GetTrainService(int trainIndex);  // null before the login, or for no index
    static int UnlockedTrainCount();
    static void ArrivePendingTrains();  // the player looks at the farm now
    static bool IsAnyCompleteItems();   // some slot can be loaded from stock
    static bool IsAnyArrivedOrHelped();
    static std::vector<int64_t> GetTrailArrivalTimeList();  // of those that are away

    static void RequestGet();  // asks the server how the trains stand
    static void OnLoadConflicted();
};

}  // namespace Olvo
